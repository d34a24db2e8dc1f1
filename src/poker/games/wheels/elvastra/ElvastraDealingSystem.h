// Elvastra's dealer. With the bonus bet, a good deal earns a slice of the wheel. The wheel then has its turn
// between the draw and the roll-up, which counts the hands and a spin as one.
#pragma once

#include "engine/animation/Animator.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/games/wheels/cindrel/CindrelDealingSystem.h"

namespace casino::poker {

class ElvastraDealingSystem : public CindrelDealingSystem {
public:
    // The wheel has no fixed prizes, and no hand spins it in the draw.
    std::vector<WheelPrize> GetPrizes() const override { return {}; }

protected:
    bool ResultActivatesWheel(const Hand&, HandResultType) const override { return false; }
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;

private:
    void timeToCheckForSpin();
    void OnStateChange(GameStateType next);
    engine::Routine PlayWheel();

    engine::Ref<engine::Animator> flashingSign;  // each mark of its clip is a flash
    engine::Ref<engine::Label> flashingText;
    std::string flashClip, oneSliceText, allSlicesText;
    bool wheelWillReveal = false;
};

class ElvastraGameStateController : public GameStateController {
public:
    bool CanChangeGameMode() const override;
};

}  // namespace casino::poker
