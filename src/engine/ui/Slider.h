// A knob on a track, for choosing a number: dragged, put somewhere with a tap, or moved with the arrow keys.
#pragma once

#include "engine/ui/Touchable.h"

namespace engine {

class Label;

class Slider : public Touchable {
public:
    // While the player moves it, and when the finger has left it.
    Event<float> OnChange, OnDone;

    float Value() const { return value; }
    // Raises neither event.
    void SetValue(float newValue);

protected:
    void Describe(Fields& fields) override;
    void OnWake() override { SetValue(value); }
    void OnLayout() override;
    void OnTouchDown(const Touch& touch) override { Follow(touch); }
    void OnTouchMove(const Touch& touch) override { Follow(touch); }
    void OnTouchUp(const Touch& touch, bool isInside) override;
    bool WantsDrag(const Touch& touch) const override;
    bool CanHaveFocus() const override { return true; }
    bool OnKey(std::string_view name) override;

private:
    void Follow(const Touch& touch);
    void Change(float newValue);

    float min = 0, max = 1, value = 0;
    float step = 0;  // 0: any value
    Ref<SceneObject> knob, fill;
    Ref<Label> number;  // shows the value
};

}  // namespace engine
