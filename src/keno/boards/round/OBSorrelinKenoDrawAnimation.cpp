#include "keno/boards/round/OBSorrelinKenoDrawAnimation.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinKenoDrawAnimation);

bool OBSorrelinKenoDrawAnimation::IsSkippingAnimations() {
    const auto* draw = Instance<OBSorrelinKenoDrawAnimation>();
    return draw && draw->isSkippingAnimations;
}

engine::Routine OBSorrelinKenoDrawAnimation::DrawChosenLoop() {
    co_await KenoDrawAnimation::DrawChosenLoop();
    if (isSkippingAnimations) co_await engine::Seconds(0.1);
}

float OBSorrelinKenoDrawAnimation::GetPauseBefore(size_t position) const {
    return isSkippingAnimations ? 0 : KenoDrawAnimation::GetPauseBefore(position);
}

}  // namespace casino::keno
