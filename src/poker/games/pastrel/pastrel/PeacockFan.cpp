#include "poker/games/pastrel/pastrel/PeacockFan.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"

namespace casino::poker {

REGISTER_COMPONENT(PeacockFan);

void PeacockFan::Describe(engine::Fields& fields) {
    fields("angle", angle)("sideScale", sideScale)("spreadFrom", spreadFrom)("seconds", seconds);
}

void PeacockFan::OnEnable() {
    Arrange(spreadFrom);
    SpreadTo(1, seconds);
}

void PeacockFan::SpreadTo(float wanted, float duration) {
    engine::Animate(*this, engine::TweenProperty::Other, duration, [this, wanted]() -> engine::TweenApply {
        return [this, from = spread, wanted](float part) { Arrange(engine::Lerp(from, wanted, part)); };
    }).Ease(wanted > spread ? engine::Ease::OutBack : engine::Ease::InOutQuad);
}

void PeacockFan::Arrange(float newSpread) {
    spread = newSpread;
    const auto& feathers = Object().Children();
    for (size_t index = 0; index < feathers.size(); ++index) {
        // Left and right in turn, from the outside in.
        const float outward = 1 - static_cast<float>(index / 2 * 2) / static_cast<float>(feathers.size() - 1);
        const float turned = outward * spread, length = engine::Lerp(1.0f, sideScale, std::min(turned, 1.0f));
        feathers[index]->rotation = (index % 2 == 0 ? -angle : angle) * turned;
        feathers[index]->scale = {length, length};
    }
}

}  // namespace casino::poker
