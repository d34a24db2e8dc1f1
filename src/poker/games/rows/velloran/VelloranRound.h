// Velloran's bet, dealer, hands and play bar. No card moves and no win is counted while a win clip plays.
#pragma once

#include "poker/features/sounds/ResultSoundDealer.h"
#include "poker/framework/bets/RisingBettingSystem.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

class VelloranBettingSystem : public RisingBettingSystem {
public:
    BetLadder Ladder() const override;

protected:
    void PlaySoundForBet(BetButton button) override;
};

class VelloranDealingSystem : public ResultSoundDealer {
protected:
    bool MayStep() const override { return !Sounds().isPlayingWinSound(); }
    bool MayRollUp() const override { return !Sounds().isPlayingWinSound(); }
};

// A lost deal has a sound too, and a win that was held whole has the dealt-win clip.
class VelloranHand : public Hand {
protected:
    void PlayResultSound(HandResultType result) override;
};

class VelloranPlayScreenInterface : public PlayScreenInterfaceBehaviour {
public:
    void Jam() override;
};

}  // namespace casino::poker
