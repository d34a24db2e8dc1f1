#include "engine/ui/Button.h"

#include "engine/Engine.h"
#include "engine/content/Content.h"
#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/draw/Look.h"
#include "engine/sound/SoundMixer.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace engine {

REGISTER_COMPONENT(Button);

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
    fields("sound", sound)("deadPicture", deadPicture)("opens", opens)("closes", closes)("sinks", sinks)(
        "pressedScale", pressedScale);
}

void Button::OnDisable() { Show(false, false); }

void Button::OnLayout() {
    if (const bool isDead = !IsAlive(); isDead != looksDead) Show(isPressed && !isDead, isDead);
}

void Button::Show(bool pressed, bool dead) {
    if (isPressed == pressed && looksDead == dead) return;
    auto* picture = Get<Picture>();
    const PictureRef twin = pressed ? PressedTwin(picture) : PictureRef();
    if (picture) picture->ShowInstead(dead ? ThePictures().Get(deadPicture) : twin);
    for (const auto& child : Object().Children()) child->effect.shift.y = twin ? sinks : 0;
    if (std::exchange(isPressed, pressed) != pressed && !twin) Shrink(pressed ? pressedScale : 1);

    if (std::exchange(looksDead, dead) == dead) return;
    if (deadPicture.empty()) return Fade(dead);
    for (Label* label : Object().GetAll<Label>())
        label->ShowInstead(dead ? TheLook().FindColor("text-dead") : std::nullopt);
}

void Button::Shrink(float scale) {
    if (Object().effect.scale == scale && !IsTweening(*this, TweenProperty::Scale)) return;
    const bool isGoingDown = scale < 1;
    Animate(*this, TweenProperty::Scale, isGoingDown ? 0.05f : 0.15f, [this, scale]() -> TweenApply {
        return [this, from = Object().effect.scale, scale](float part) {
            Object().effect.scale = part == 1 ? scale : Lerp(from, scale, part);
        };
    }).Ease(isGoingDown ? Ease::OutQuad : Ease::OutBack);
}

void Button::Click() {
    if (!sound.empty()) TheSounds().Play(sound);
    OnPress();
    if (closes) closes->SetActive(false);
    if (opens) opens->SetActive(true);
    OnClick.Raise();
}

void Button::OnTouchDown(const Touch&) { Show(true, false); }
void Button::OnTouchMove(const Touch& touch) { Show(IsUnder(touch.Meant()), false); }
void Button::OnTouchCancel() { Show(false, looksDead); }

void Button::OnTouchUp(const Touch&, bool isInside) {
    Show(false, false);
    if (isInside) Click();
}

bool Button::OnKey(std::string_view name) {
    if (!IsPressKey(name)) return false;
    if (needsRing && !ShowsFocus()) return true;
    Show(true, false);
    After(0.1, [this] { Show(false, looksDead); });
    Click();
    return true;
}

}  // namespace engine
