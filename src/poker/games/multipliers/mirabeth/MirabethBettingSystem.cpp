// Mirabeth's bet. The bonus is added to all hands at once, and every new bet takes the last round's
// multipliers away.
#include "poker/framework/bets/InitialSplitBetBettingSystem.h"

namespace casino::poker {

class MirabethBettingSystem : public InitialSplitBetBettingSystem {
public:
    BetLadder Ladder() const override {
        BetLadder ladder = InitialSplitBetBettingSystem::Ladder();
        ladder.bonusGoes = BetLadder::Bonus::AllAtOnce;
        return ladder;
    }

protected:
    void OnBetSet() override { Send<PublicMessage::MirabethClearMultiplierTabs>(); }
};

REGISTER_COMPONENT(MirabethBettingSystem);

}  // namespace casino::poker
