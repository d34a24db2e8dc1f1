#include "poker/features/wheel/Wheel.h"

namespace casino::poker {

REGISTER_COMPONENT(Wheel);

engine::Routine Wheel::SpinWithDelay(int segment, float delay) {
    co_await engine::Seconds(delay);
    co_await Spin(segment);
}

engine::Routine Wheel::Leave() {
    if (winLight) winLight->SetActive(false);
    engine::Tween turningBack = engine::RotateTo(*wheel, 0, outDuration).Ease(engine::Ease::InOutCubic);
    co_await SpinWheel::Leave();
    turningBack.Stop();
    ResetWheel();
}

}  // namespace casino::poker
