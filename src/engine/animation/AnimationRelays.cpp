#include "engine/animation/AnimationRelays.h"

#include "engine/animation/Animator.h"

namespace engine {

REGISTER_COMPONENT(AnimationEventEmitter);
REGISTER_COMPONENT(OnAnimationCompleteListener);

void AnimationEventEmitter::OnEnable() { Listen(Need<Animator>().OnMark, &AnimationEventEmitter::Trigger); }

void AnimationEventEmitter::Trigger(const std::string& mark) {
    events[mark].Raise();
    // What these ask for in turn waits for the next time.
    for (const auto& action : std::exchange(onceActions[mark], {})) Guarded(this, action);
}

void OnAnimationCompleteListener::OnEnable() {
    Listen(Need<Animator>().OnEnded, [this](const std::string&) { AnimationComplete(); });
}

}  // namespace engine
