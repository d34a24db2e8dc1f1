#include "engine/ui/Touchable.h"

#include "engine/core/Fields.h"

namespace engine {

void Touchable::Describe(Fields& fields) { fields("interactable", isInteractable); }

void Touchable::SetInteractable(bool interactable) {
    if (isInteractable == interactable) return;
    isInteractable = interactable;
    OnInteractableChanged();
}

bool Touchable::IsAlive() const {
    if (!isInteractable || !IsActing()) return false;
    for (const SceneObject* around = &Object(); around; around = around->Parent())
        if (!around->isInteractable) return false;
    return true;
}

Vec2 Touchable::ToOwn(Vec2 screenPoint) const {
    const auto inverse = Object().ToWorld().Inverse();
    return inverse ? inverse->Apply(screenPoint) : Vec2{-1, -1};
}

bool Touchable::IsUnder(Vec2 screenPoint) const {
    const Vec2 size = Object().Size();
    return Rect{0, 0, size.x, size.y}.Contains(ToOwn(screenPoint));
}

}  // namespace engine
