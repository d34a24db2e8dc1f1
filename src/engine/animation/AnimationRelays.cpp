#include "engine/animation/AnimationRelays.h"

#include "engine/animation/Animator.h"

namespace engine {

REGISTER_COMPONENT(AnimationEventEmitter);
REGISTER_COMPONENT(OnAnimationCompleteListener);

void AnimationEventEmitter::OnEnable() { Listen(Need<Animator>().OnMark, &AnimationEventEmitter::Trigger); }

void AnimationEventEmitter::Trigger(const std::string& mark) {
    events[mark].Raise();
    // Actions that these add in turn wait for the next mark of that name.
    for (const auto& action : std::exchange(onceActions[mark], {})) Guarded(this, action);
}

void OnAnimationCompleteListener::OnEnable() {
    Listen(Need<Animator>().OnEnded, [this](const std::string&) { AnimationComplete(); });
}

}  // namespace engine
