#include "engine/ui/Slider.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"

namespace engine {

REGISTER_COMPONENT(Slider);

void Slider::Describe(Fields& fields) {
    Touchable::Describe(fields);
    fields("min", min)("max", max)("value", value)("step", step);
    fields("knob", knob)("fill", fill)("number", number);
}

void Slider::SetValue(float newValue) {
    value = std::clamp(newValue, min, std::max(min, max));
    if (step > 0) value = std::min(max, min + std::round((value - min) / step) * step);
    if (number) number->SetText(fmt::format("{:g}", std::round(value * 100) / 100));
}

void Slider::Change(float newValue) {
    const float before = value;
    SetValue(newValue);
    if (value != before) OnChange.Raise(value);
}

void Slider::OnLayout() {
    FadeWhileDead();
    if (!knob) return;
    const float part = max > min ? (value - min) / (max - min) : 0;
    knob->at.x = part * (Object().Size().x - knob->Size().x);
    if (fill) fill->SetSize({knob->at.x + knob->Size().x / 2, fill->Size().y});
}

void Slider::Follow(const Touch& touch) {
    const float margin = knob ? knob->Size().x / 2 : 0;
    const float way = Object().Size().x - 2 * margin;
    if (way > 0) Change(Lerp(min, max, std::clamp((ToOwn(touch.position).x - margin) / way, 0.0f, 1.0f)));
}

void Slider::OnTouchUp(const Touch&, bool) { OnDone.Raise(value); }

bool Slider::WantsDrag(const Touch& touch) const {
    const Vec2 way = touch.position - touch.start;
    return std::abs(way.x) > std::abs(way.y);
}

bool Slider::OnKey(std::string_view name) {
    const float stride = step > 0 ? step : (max - min) / 20;
    if (name == "Left")
        Change(value - stride);
    else if (name == "Right")
        Change(value + stride);
    else if (name == "Home")
        Change(min);
    else if (name == "End")
        Change(max);
    else
        return false;
    OnDone.Raise(value);
    return true;
}

}  // namespace engine
