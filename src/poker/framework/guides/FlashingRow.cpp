#include "poker/framework/guides/FlashingRow.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"

namespace casino::poker {

REGISTER_COMPONENT(FlashingRow);

void FlashingRow::Describe(engine::Fields& fields) { fields("light", light)("flashColor", flashColor); }

void FlashingRow::Flash() {
    if (isFlashing) return;
    SetLit(true);
    pulse = engine::FadeTo(*light, 0.65f, 0.7f).Ease(engine::Ease::InOutSine).Loop(0, true);
}

void FlashingRow::StopFlashing() {
    if (!isFlashing) return;
    pulse.Stop();
    SetLit(false);
}

void FlashingRow::SetLit(bool isLit) {
    isFlashing = isLit;
    light->SetActive(isLit);
    light->alpha = 1;
    for (engine::Label* label : Object().GetAll<engine::Label>())
        label->ShowInstead(isLit ? std::optional(flashColor) : std::nullopt);
}

}  // namespace casino::poker
