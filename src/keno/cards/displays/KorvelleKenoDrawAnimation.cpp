#include "keno/cards/displays/KorvelleKenoDrawAnimation.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoDrawAnimation);

void KorvelleKenoDrawAnimation::OnWake() {
    KenoDrawAnimation::OnWake();
    reverseDrawTargets = true;
    // The chute still fills from the left.
    std::ranges::reverse(targetPositions);
}

float KorvelleKenoDrawAnimation::GetFlightTime(size_t index) const {
    return KenoDrawAnimation::GetFlightTime(targetPositions.size() - 1 - index);
}

}  // namespace casino::keno
