#include "foundation/widgets/Transitions.h"

#include "engine/core/Component.h"

namespace casino {

engine::Tween FadeIn(engine::SceneObject& object, float seconds) {
    if (!object.IsSwitchedOn()) object.alpha = 0;
    object.SetActive(true);
    return engine::FadeTo(object, 1, seconds);
}

engine::Tween FadeOut(engine::SceneObject& object, float seconds) {
    return engine::FadeTo(object, 0, seconds).OnDone([&object] { object.SetActive(false); });
}

engine::Tween SlideIn(engine::SceneObject& object, engine::Vec2 from, engine::Vec2 to, float seconds) {
    if (!object.IsSwitchedOn()) object.at = from;
    object.SetActive(true);
    return engine::MoveTo(object, to, seconds).Ease(engine::Ease::OutCubic);
}

}  // namespace casino
