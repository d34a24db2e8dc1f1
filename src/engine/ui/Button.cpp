#include "engine/ui/Button.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/sound/SoundMixer.h"

namespace engine {

void Button::Describe(Fields& fields) {
    Touchable::Describe(fields);
    fields("sound", sound)("pressedScale", pressedScale)("disabledAlpha", disabledAlpha);
}

void Button::OnEnable() {
    isPressed = false;
    OnInteractableChanged();
}

void Button::OnInteractableChanged() { Object().alpha = IsInteractable() ? 1 : disabledAlpha; }

void Button::ShowPressed(bool pressed) {
    if (isPressed == pressed) return;
    isPressed = pressed;
    ScaleTo(Object(), pressed ? pressedScale : 1, pressed ? 0.05f : 0.15f).Ease(pressed ? Ease::OutQuad : Ease::OutBack);
}

void Button::Click() {
    if (!sound.empty()) TheSounds().Play(sound);
    OnClick.Raise();
}

void Button::OnTouchDown(const Touch&) { ShowPressed(true); }
void Button::OnTouchMove(const Touch& touch) { ShowPressed(IsUnder(touch.position)); }
void Button::OnTouchCancel() { ShowPressed(false); }

void Button::OnTouchUp(const Touch&, bool isInside) {
    ShowPressed(false);
    if (isInside) Click();
}

bool Button::OnKey(std::string_view name) {
    if (name != "Return" && name != "Space") return false;
    Click();
    return true;
}

}  // namespace engine
