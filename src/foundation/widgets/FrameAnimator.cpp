#include "foundation/widgets/FrameAnimator.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"

namespace casino {

REGISTER_COMPONENT(FrameAnimator);
REGISTER_COMPONENT(FrameAnimatorChain);

FrameAnimator::FrameAnimator() {
    rate = 1 / 0.041f;
    plays = returns = false;
}

engine::Routine FrameAnimator::PlayAnimation() {
    Play();
    const engine::Ref self(this);
    while (self && self->IsPlaying()) co_await engine::NextFrame();
}

void FrameAnimatorChain::Describe(engine::Fields& fields) {
    fields("animationSequence", animationSequence)("loopTimes", loopTimes);
}

void FrameAnimatorChain::OnEnable() {
    if (auto* button = Get<engine::Button>()) Listen(button->OnClick, &FrameAnimatorChain::ResetStep);
}

void FrameAnimatorChain::ResetStep() {
    playing.Stop();
    playing = Start(PlaySteps());
}

engine::Routine FrameAnimatorChain::PlaySteps() {
    for (size_t step = 0; step < animationSequence.size(); ++step) {
        FrameAnimator* current = animationSequence[step].Get();
        for (const auto& animator : animationSequence) animator->Object().SetActive(animator == current);
        for (int left = step < loopTimes.size() ? loopTimes[step] : 1; left > 0; --left)
            co_await current->PlayAnimation();
    }
    engine::log::Debug("Anim sequence complete");
    OnEnded.Raise();
}

}  // namespace casino
