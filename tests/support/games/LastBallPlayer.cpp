// The keno games in which a win with a hit on the last ball begins the feature, as every forced win has.
#include "keno/core/KenoGame.h"
#include "support/KenoBoardsPlayer.h"
#include "support/KenoCardsPlayer.h"
#include "support/games/KenoBonus.h"

namespace casino::keno {
namespace {

class NesbrynPlayer : public KenoPlayer {
public:
    bool IsFeatureSeen() override { return KenoGame::instance->GetMultiplier() > 1; }
};
REGISTER_PLAYER(NesbrynPlayer, Game::NesbrynKeno);

using LastBallPlayer = WithKenoBonus<KenoPlayer>;
using LastBallCardsPlayer = WithKenoBonus<KenoCardsPlayer>;
using LastBallBoardsPlayer = WithKenoBonus<KenoBoardsPlayer>;
REGISTER_PLAYER(LastBallPlayer, Game::ZorvathKeno, Game::HalvessaKeno);
REGISTER_PLAYER(LastBallCardsPlayer, Game::KorvelleHalvessaKeno);
REGISTER_PLAYER(LastBallBoardsPlayer, Game::OBHalvessaKeno);

}  // namespace
}  // namespace casino::keno
