#include "engine/ui/Button.h"

#include "engine/Engine.h"
#include "engine/content/Content.h"
#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/sound/SoundMixer.h"
#include "engine/ui/Picture.h"

namespace engine {

namespace {

PictureRef PressedTwin(const Picture* picture) {
    if (!picture || picture->Name().empty()) return {};
    const std::string twin = picture->Name() + "-pressed";
    return TheContent().Exists("pictures/" + twin + ".svg") ? ThePictures().Get(twin) : PictureRef();
}

}  // namespace

bool IsPressKey(std::string_view name) {
    return name == "Return" || name == "Space" || name == "Keypad Enter";
}

void Button::Describe(Fields& fields) {
    Touchable::Describe(fields);
    fields("sound", sound)("sinks", sinks)("pressedScale", pressedScale);
}

void Button::OnDisable() {
    ShowPressed(false);
    Object().guise = {};
}

void Button::ShowPressed(bool pressed) {
    if (isPressed == pressed) return;
    isPressed = pressed;
    auto* picture = Get<Picture>();
    const PictureRef twin = pressed ? PressedTwin(picture) : PictureRef();
    if (picture) picture->ShowInstead(twin);
    for (const auto& child : Object().Children()) child->guise.shift.y = twin ? sinks : 0;
    if (twin || (!pressed && Object().guise.scale == 1)) return;
    Animate(*this, TweenProperty::Scale, pressed ? 0.05f : 0.15f, [this, pressed]() -> TweenApply {
        return [this, from = Object().guise.scale, to = pressed ? pressedScale : 1](float part) {
            Object().guise.scale = part == 1 ? to : Lerp(from, to, part);
        };
    }).Ease(pressed ? Ease::OutQuad : Ease::OutBack);
}

void Button::Click() {
    if (!sound.empty()) TheSounds().Play(sound);
    OnPress();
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
    if (!IsPressKey(name)) return false;
    ShowPressed(true);
    After(0.1, [this] { ShowPressed(false); });
    Click();
    return true;
}

}  // namespace engine
