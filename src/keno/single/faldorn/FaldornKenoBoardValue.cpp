#include "keno/single/faldorn/FaldornKenoBoardValue.h"

namespace casino::keno {

REGISTER_COMPONENT(FaldornKenoBoardValue);

void FaldornKenoBoardValue::SetHit(bool hit) {
    if (hit != isHit) {
        constexpr float degreesPerSecond = 100;
        turning.Stop();
        pickBadge->rotation = 0;
        if (hit && isPicked)
            turning =
                engine::RotateBy(*pickBadge, 360, 360 / degreesPerSecond).Ease(engine::Ease::Linear).Loop();
    }
    KenoBoardValue::SetHit(hit);
}

}  // namespace casino::keno
