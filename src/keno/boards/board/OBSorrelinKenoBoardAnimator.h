// The sparkle over a board with a high win: shows itself for the length of its clip, with its sound.
#pragma once

#include "engine/core/Component.h"

namespace casino::keno {

class OBSorrelinKenoBoardAnimator : public engine::Component {
public:
    // To be run by another component: this one is hidden before and after. Without a clip it ends at once.
    engine::Routine Play();

    // Shows an overlay, and returns the length of the clip that it begins with: 0 when it has none.
    static float ShowOverlay(engine::SceneObject& overlay);
};

}  // namespace casino::keno
