// Brastow's dealer. The game joins Zephrin's multipliers and Cindrel's wheel. One result spins in place of
// earning a multiplier: for credits, which the hand's multiplier multiplies, or for a larger multiplier than
// any result earns.
#pragma once

#include "poker/games/multipliers/zephrin/ZephrinEventListener.h"
#include "poker/games/wheels/cindrel/CindrelDealingSystem.h"

namespace casino::poker {

class BrastowDealingSystem : public CindrelDealingSystem {
public:
    // The one result that spins with the active paytable. A better hand does not.
    static HandResultType GetActivatingResult();

    std::vector<WheelPrize> GetPrizes() const override;
    void PlayWinSound(int hand, HandResultType result) override;
    void PlayDealWinSound(int hand, HandResultType result) override { PlayWinSound(hand, result); }

protected:
    bool ResultActivatesWheel(const Hand&, HandResultType result) const override {
        return result == GetActivatingResult();
    }
    std::string NameOfPrize(int amount) const override;
    // A forced award holds for every spin of one game.
    int pickSegmentAmount() override;
    void SetStateCollectWinnings() override;
    Award SpinPressed(int hand, int amount) override;
    void SpinCompleted(int hand, int amount) override;
};

class BrastowEventListener : public ZephrinEventListener {
protected:
    void OnEnable() override;
    bool ResultCanActivateMultiplier(HandResultType result) const override {
        return result != BrastowDealingSystem::GetActivatingResult();
    }

private:
    // The hand that has spun is the one whose result came last.
    void OnBrastowMultiplierWin(int multiplier) {
        displayNextHandMultipliers(currentHandIndex - 1, multiplier);
    }
};

}  // namespace casino::poker
