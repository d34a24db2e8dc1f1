// Something to press. While it is pressed its object shrinks a little; when it cannot be pressed it fades.
#pragma once

#include "engine/ui/Touchable.h"

namespace engine {

class Button : public Touchable {
public:
    Event<> OnClick;

    // As if it had been pressed, with its sound.
    void Click();

protected:
    void Describe(Fields& fields) override;
    void OnEnable() override;
    void OnTouchDown(const Touch& touch) override;
    void OnTouchMove(const Touch& touch) override;
    void OnTouchUp(const Touch& touch, bool isInside) override;
    void OnTouchCancel() override;
    bool CanHaveFocus() const override { return true; }
    bool OnKey(std::string_view name) override;
    void OnInteractableChanged() override;

private:
    void ShowPressed(bool pressed);

    std::string sound = "button";
    float pressedScale = 0.95f;
    float disabledAlpha = 0.4f;
    bool isPressed = false;
};

}  // namespace engine
