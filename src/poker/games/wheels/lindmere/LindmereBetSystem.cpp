// BET ONE goes on from the last round's bet, and the bonus comes to all hands at once.
#include "engine/core/Fields.h"
#include "poker/framework/bets/InitialSplitBetBettingSystem.h"

namespace casino::poker {

class LindmereBetSystem : public InitialSplitBetBettingSystem {
public:
    BetLadder Ladder() const override {
        BetLadder ladder = InitialSplitBetBettingSystem::Ladder();
        ladder.bonusGoes = BetLadder::Bonus::AllAtOnce;
        ladder.firstPressClears.betOne = false;
        return ladder;
    }
};

REGISTER_COMPONENT(LindmereBetSystem);

}  // namespace casino::poker
