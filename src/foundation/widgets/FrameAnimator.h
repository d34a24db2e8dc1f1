// Flipbooks for a game's routines to wait for, alone or one after the other.
#pragma once

#include <vector>

#include "engine/animation/Flipbook.h"

namespace casino {

// Waits until it is played, unless the scene says otherwise, and ends on its last frame.
class FrameAnimator : public engine::Flipbook {
public:
    FrameAnimator();
    // Plays from the first frame. The routine ends when the flipbook has ended or is stopped.
    virtual engine::Routine PlayAnimation();
};

// Plays several animators one after the other. Only the one whose turn it is shows; the last one stays. A
// button beside the chain starts it.
//
//     <FrameAnimatorChain animationSequence="Wake Flap Land" loopTimes="1 3"/>
class FrameAnimatorChain : public engine::Component {
public:
    engine::Event<> OnEnded;

    // Starts from the first step, even while it is running.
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
