// Something to press. While a finger or a key holds it, a picture on its object gives way to its "-pressed"
// twin and what lies on it sinks; without a twin it shrinks a little. While it cannot be pressed, another
// picture takes its place and its texts turn pale, or all of it fades. A click can show one object of the
// scene and hide another.
#pragma once

#include "engine/ui/Touchable.h"

namespace engine {

class Button : public Touchable {
public:
    Event<> OnClick;

    // Does what a press does, with its sound.
    void Click();
    bool IsPressed() const { return isPressed; }
    // For what a second press takes back, such as a held card: Return and Space press it only while the ring
    // shows. After a tap they do nothing, since in other games they deal and draw.
    void NeedRing() { needsRing = true; }

protected:
    void Describe(Fields& fields) override;
    void OnDisable() override;
    void OnLayout() override;
    void OnTouchDown(const Touch& touch) override;
    void OnTouchMove(const Touch& touch) override;
    void OnTouchUp(const Touch& touch, bool isInside) override;
    void OnTouchCancel() override;
    bool CanHaveFocus() const override { return true; }
    bool OnKey(std::string_view name) override;

    // What a press does before OnClick is raised.
    virtual void OnPress() {}

private:
    void Show(bool pressed, bool dead);
    void Shrink(float scale);

    std::string sound = "button";
    std::string deadPicture;
    Ref<SceneObject> opens, closes;
    float sinks = 4;             // how far, in units
    float pressedScale = 0.95f;  // without a twin
    bool isPressed = false, looksDead = false, needsRing = false;
};

// Return and Space press what has the focus.
bool IsPressKey(std::string_view name);

}  // namespace engine
