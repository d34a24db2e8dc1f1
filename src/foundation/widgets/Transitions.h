// The ways in which an object comes onto the screen and leaves it. Coming switches it on, and leaving
// switches it off at the end; each takes over from the other wherever that has got to.
#pragma once

#include "engine/core/Tween.h"

namespace casino {

engine::Tween FadeIn(engine::SceneObject& object, float seconds);
engine::Tween FadeOut(engine::SceneObject& object, float seconds);

// `from` and `to` are values of the object's `at`.
engine::Tween SlideIn(engine::SceneObject& object, engine::Vec2 from, engine::Vec2 to, float seconds);

}  // namespace casino
