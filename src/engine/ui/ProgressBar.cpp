#include "engine/ui/ProgressBar.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"

namespace engine {

REGISTER_COMPONENT(ProgressBar);
REGISTER_COMPONENT(Spinner);

void ProgressBar::Describe(Fields& fields) { fields("value", value)("fill", fill); }

void ProgressBar::OnLayout() {
    if (!fill) return;
    // As far from the right end as from the left one, and never too short for its round ends.
    const float part = std::clamp(value, 0.0f, 1.0f), height = fill->Size().y;
    const float whole = Object().Size().x - 2 * fill->at.x;
    fill->SetSize({part > 0 ? std::max(height, whole * part) : 0, height});
}

Tween ProgressTo(ProgressBar& bar, float value, float seconds) {
    return Animate(bar, TweenProperty::Fill, seconds, [&bar, value]() -> TweenApply {
        return [&bar, from = bar.Value(), value](float part) {
            bar.SetValue(part == 1 ? value : Lerp(from, value, part));
        };
    });
}

void Spinner::OnFrame() {
    constexpr float speed = 300;  // degrees a second
    Object().rotation = static_cast<float>(std::fmod(TheWorld().Now() * speed, 360));
}

}  // namespace engine
