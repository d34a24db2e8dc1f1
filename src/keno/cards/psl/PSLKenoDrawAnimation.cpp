#include "keno/cards/psl/PSLKenoDrawAnimation.h"

namespace casino::keno {

REGISTER_COMPONENT(PSLKenoDrawAnimation);

void PSLKenoDrawAnimation::BeginAnimation() {
    speedMultiplier = 1;
    drawCount = 0;
    ZPKenoDrawAnimation::BeginAnimation();
}

float PSLKenoDrawAnimation::GetPauseBefore(size_t position) const {
    return ZPKenoDrawAnimation::GetPauseBefore(position) / static_cast<float>(speedMultiplier);
}

void PSLKenoDrawAnimation::DrawChosen(size_t index, int value) {
    ZPKenoDrawAnimation::DrawChosen(index, value);
    ++drawCount;
}

}  // namespace casino::keno
