// The bet on many hands. It begins with one coin on one hand; the bet of a hand climbs on to its bonus, and
// each step has a sound of its own.
#pragma once

#include "poker/framework/bets/BasicBetHandBettingSystem.h"

namespace casino::poker {

class KM100_HandBettingSystem : public BasicBetHandBettingSystem {
public:
    BetLadder Ladder() const override;

protected:
    void PlaySoundForBet(BetButton button) override;
    void OnBetSet() override { Send<PublicMessage::AllHandsBetSet>(GetBetPerHand()); }
};

}  // namespace casino::poker
