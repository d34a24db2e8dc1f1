// Double Pastrel's dealer. The second multiply coin buys a second multiplier, whose bonus card stops the draw
// of hand 0; with it, a multiplier on a dealt royal flush becomes 20.
#pragma once

#include "poker/games/pastrel/pastrel/PSLDealingSystem.h"

namespace casino::poker {

inline constexpr MultiplierLadder doublePastrelLadder{{1400, 1420, 1451, 1466, 1490, 1496}};

class DPSLDealingSystem : public PSLDealingSystem {
public:
    static constexpr int royalMultiplier = 20;

    void BeginDealing() override;
    void BeginDrawing() override;
    void ClearPicks() override;

protected:
    void OnEnable() override;

    bool MayStep() const override { return true; }
    // A held card takes its time too, so that the bonus card can come at any moment.
    bool ShouldDraw(int, int) const override { return true; }
    void BeforeCard(const DealCardRequest& card) override;

    void ResetMultiplier() override;
    void PickMultiplier() override;
    const MultiplierLadder& GetLadder() const override { return doublePastrelLadder; }
    bool UsePicks() override;

private:
    bool PlaysForDraw() const { return multiplyBet >= 2; }
    void OnDPSLPickMultiplier(int picked) { pickedDraw.Force(picked); }
    void OnRFOnDeal(bool isRoyal);
    int ChooseDrawCard() const;

    int multiplyDraw = 0;  // 0 is none
    int multiplyDrawCard = 0;
    ForcedOutcome<int> pickedDraw;
};

}  // namespace casino::poker
