// ZP keno: a win under the multiplier that the last one has earned.
#include "keno/cards/zp/ZPKenoCard.h"
#include "keno/cards/zp/ZPKenoCardManager.h"
#include "support/KenoCardsPlayer.h"

namespace casino::keno {
namespace {

class ZPKenoPlayer : public KenoCardsPlayer {
public:
    bool IsFeatureSeen() override {
        const ZPKenoCard& card = *ZPKenoCardManager::GetCards().back();
        return card.GetWinnings() > card.GetPayout();
    }
};
REGISTER_PLAYER(ZPKenoPlayer, Game::ZPKeno);

}  // namespace
}  // namespace casino::keno
