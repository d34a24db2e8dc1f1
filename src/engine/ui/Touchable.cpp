#include "engine/ui/Touchable.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/draw/Painter.h"
#include "engine/ui/Input.h"

namespace engine {

bool IsBackKey(std::string_view name) { return name == "Escape" || name == "AC Back"; }

void Touchable::Describe(Fields& fields) {
    fields("interactable", isInteractable)("deadAlpha", deadAlpha)("ringDistance", ringDistance);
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

bool Touchable::ShowsFocus() const { return TheInput().IsFocusShown() && TheInput().Focused() == this; }

void Touchable::OnDraw(Painter& painter, Vec2 size) {
    if (ShowsFocus())
        painter.DrawPicture(ThePictures().Get("ui/focus"), Rect{0, 0, size.x, size.y}.Grown(ringDistance));
}

}  // namespace engine
