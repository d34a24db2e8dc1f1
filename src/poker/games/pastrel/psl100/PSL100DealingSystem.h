// Pastrel's dealer for a hundred hands. It knows the coming deal, and caps the multiplier of the two best
// ones: 2 for a royal flush, 5 for four aces with a kicker in Double Double Bonus.
#pragma once

#include "foundation/catalogue/GameFamily.h"
#include "poker/games/pastrel/pastrel/PSLDealingSystem.h"
#include "poker/games/pastrel/pastrel/PSLHandBettingSystem.h"

namespace casino::poker {

class PSL100DealingSystem : public PSLDealingSystem {
public:
    static const MultiplierLadder& LadderFor(HandResultType dealt, GameType type);

    void BeginDealing() override;
    void PlayWinSound(int iHandIndex, HandResultType result) override;

protected:
    void OnEnable() override;
    const MultiplierLadder& GetLadder() const override;

private:
    void OnPreDealHandResult(HandResultType result) { dealHandResult = result; }

    HandResultType dealHandResult = HandResultType::Nothing;
};

using PSL100DealingSystemInterface = PSLDealingSystemInterface;

}  // namespace casino::poker
