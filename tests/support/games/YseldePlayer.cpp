// Yselde: one hit short of all spots, the extra balls are worth buying.
#include "keno/core/KenoBoard.h"
#include "support/KenoPlayer.h"

namespace casino::keno {
namespace {

class YseldePlayer : public KenoPlayer {
public:
    void ForceFeature() override { ForceDraw(DrawWithHits(KenoBoard::instance->NumPicked() - 1)); }
    bool IsFeatureSeen() override { return IsAtRest() && hasBought; }

protected:
    int Start() override {
        hasBought = false;
        return KenoPlayer::Start();
    }
    int Decide() override {
        const int price = KenoPlayer::Decide();
        hasBought |= price > 0;
        return price;
    }

private:
    bool hasBought = false;
};
REGISTER_PLAYER(YseldePlayer, Game::YseldeKeno);

}  // namespace
}  // namespace casino::keno
