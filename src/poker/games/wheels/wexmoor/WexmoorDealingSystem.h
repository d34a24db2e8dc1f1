// Wexmoor's dealer: Cindrel's rule, on a wheel with two jackpots that grow with every deal.
#pragma once

#include "poker/games/wheels/cindrel/CindrelDealingSystem.h"
#include "poker/games/wheels/wexmoor/WexmoorValueDisplay.h"

namespace casino::poker {

class WexmoorDealingSystem : public CindrelDealingSystem {
public:
    // The amounts 0 and 1 stand for the Minor and the Major.
    std::vector<WheelPrize> GetPrizes() const override;
    static std::optional<MajorMinorProgressive> JackpotOf(int amount);

    void BeginDealing() override;

protected:
    void Describe(engine::Fields& fields) override;
    std::string NameOfPrize(int amount) const override;
    Award SpinPressed(int hand, int amount) override;
    void SpinCompleted(int, int) override { meters->SetLock(false); }
    void SetStateCollectWinnings() override;

private:
    engine::Ref<WexmoorValueDisplay> meters;
    bool hasWonJackpot = false;  // in this round
};

}  // namespace casino::poker
