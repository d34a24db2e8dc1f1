#include "panels/player/StarRow.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"

namespace casino {

REGISTER_COMPONENT(StarRow);

void StarRow::Describe(engine::Fields& fields) { fields("lit", lit); }

void StarRow::SetStars(int count) {
    for (int index = 0; index < std::ssize(lit); ++index) {
        engine::SceneObject& star = *lit[index];
        const bool lightsUp = index < count && !star.IsSwitchedOn();
        star.SetActive(index < count);
        if (!lightsUp || !star.IsActive()) continue;
        star.scale = {0, 0};
        engine::ScaleTo(star, 1, 0.25f).Delay(0.04f * static_cast<float>(index)).Ease(engine::Ease::OutBack);
    }
}

}  // namespace casino
