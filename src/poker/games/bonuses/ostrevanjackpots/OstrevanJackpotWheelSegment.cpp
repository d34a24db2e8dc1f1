#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotWheelSegment.h"

#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotWheelSegment);

void OstrevanJackpotWheelSegment::Describe(engine::Fields& fields) {
    fields("slices", slices)("slice", slice)("value", valueLabel);
}

void OstrevanJackpotWheelSegment::SetValue(int value, WheelColor color) {
    winValue = value;
    wheelColor = color;
    slice->SetName(slices + std::string(engine::EnumName(color)));
    valueLabel->SetText(CreditsText(value));
}

}  // namespace casino::poker
