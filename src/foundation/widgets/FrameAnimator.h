// Flipbooks for a game's routines to wait for, alone or one after the other.
#pragma once

#include <vector>

#include "engine/animation/Flipbook.h"

namespace casino {

// Waits until it is played, unless the scene says otherwise, and ends on its last frame.
class FrameAnimator : public engine::Flipbook {
public:
    FrameAnimator();
    // From the first frame until it has ended or is stopped.
    virtual engine::Routine PlayAnimation();
};

// Only the animator whose turn it is shows; the last one stays. A button beside it begins it.
//
//     <FrameAnimatorChain animationSequence="Wake Flap Land" loopTimes="1 3"/>
class FrameAnimatorChain : public engine::Component {
public:
    engine::Event<> OnEnded;

    // From its first step, also while it runs.
    void ResetStep();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Routine PlaySteps();

    std::vector<engine::Ref<FrameAnimator>> animationSequence;
    std::vector<int> loopTimes;  // how often each step plays; once where none is given
    engine::RunningRoutine playing;
};

}  // namespace casino
