#include "keno/boards/ambrevo/board/AmbrevoKenoWinAnimation.h"

#include "engine/core/Fields.h"
#include "keno/boards/board/OBSorrelinKenoBoardAnimator.h"

namespace casino::keno {

REGISTER_COMPONENT(AmbrevoKenoWinAnimation);

void AmbrevoKenoWinAnimation::Describe(engine::Fields& fields) { fields("runAmount", runAmount); }

engine::Routine AmbrevoKenoWinAnimation::Play() {
    for (int run = 0; run < runAmount; ++run) {
        if (const float length = OBSorrelinKenoBoardAnimator::ShowOverlay(Object()); length > 0)
            co_await engine::Seconds(length);
        Object().SetActive(false);
    }
}

}  // namespace casino::keno
