#include "keno/boards/board/OBSorrelinKenoBoardAnimator.h"

#include "engine/Engine.h"
#include "engine/animation/Animator.h"
#include "keno/boards/round/OBSorrelinKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinKenoBoardAnimator);

float OBSorrelinKenoBoardAnimator::ShowOverlay(engine::SceneObject& overlay) {
    overlay.SetActive(true);
    const auto* animator = overlay.Get<engine::Animator>();
    return animator ? animator->LengthOf(animator->Current()) : 0;
}

engine::Routine OBSorrelinKenoBoardAnimator::Play() {
    if (const float length = ShowOverlay(Object()); length > 0) {
        const engine::Voice sound = OBSorrelinKenoAudio::PlayBoardWin();
        co_await engine::Seconds(length);
        engine::TheSounds().Stop(sound);
    }
    Object().SetActive(false);
}

}  // namespace casino::keno
