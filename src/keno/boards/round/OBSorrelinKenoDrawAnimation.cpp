#include "keno/boards/round/OBSorrelinKenoDrawAnimation.h"

#include "engine/core/Fields.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinKenoDrawAnimation);

void OBSorrelinKenoDrawAnimation::Describe(engine::Fields& fields) {
    KenoDrawAnimation::Describe(fields);
    fields("pauseAfterSkipped", pauseAfterSkipped);
}

bool OBSorrelinKenoDrawAnimation::IsSkippingAnimations() {
    const auto* draw = Instance<OBSorrelinKenoDrawAnimation>();
    return draw && draw->isSkippingAnimations;
}

engine::Routine OBSorrelinKenoDrawAnimation::DrawChosenLoop() {
    co_await KenoDrawAnimation::DrawChosenLoop();
    if (isSkippingAnimations && pauseAfterSkipped > 0) co_await engine::Seconds(pauseAfterSkipped);
}

float OBSorrelinKenoDrawAnimation::GetPauseBefore(size_t position) const {
    return isSkippingAnimations ? 0 : KenoDrawAnimation::GetPauseBefore(position);
}

}  // namespace casino::keno
