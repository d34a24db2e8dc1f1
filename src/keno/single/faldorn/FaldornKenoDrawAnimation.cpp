#include "keno/single/faldorn/FaldornKenoDrawAnimation.h"

#include "engine/core/Fields.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(FaldornKenoDrawAnimation);

void FaldornKenoDrawAnimation::Describe(engine::Fields& fields) {
    KenoDrawAnimation::Describe(fields);
    fields("secondStart", additionalDrawStartPosition);
}

void FaldornKenoDrawAnimation::DrawChosen(size_t index, int value) {
    KenoDrawAnimation::DrawChosen(index, value);
    std::swap(startPosition, additionalDrawStartPosition);
}

float FaldornKenoDrawAnimation::GetFlightTime(size_t) const {
    return 4 * KenoGameStateManager::GetGameSpeed();
}

}  // namespace casino::keno
