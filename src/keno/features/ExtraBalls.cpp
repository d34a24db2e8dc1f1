#include "keno/features/ExtraBalls.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "keno/core/KenoAudio.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(ExtraBalls);

void ExtraBalls::Describe(engine::Fields& fields) {
    fields("balls", balls)("turnTime", yseldeRotateDuration);
}

void ExtraBalls::OnEnable() { Listen(KenoGame::OnClearLastGame, &ExtraBalls::Clear); }

engine::Routine ExtraBalls::Yselde(std::function<void(int)> onDrawn) {
    const float step = yseldeRotateDuration + 0.1f;
    for (const auto& ball : balls) {
        const int number = KenoGame::instance->DrawFromBag();
        Start(Turn(ball, number));
        onDrawn ? onDrawn(number) : KenoDrawAnimation::OnChosenDrawn.Raise(number);
        co_await engine::Seconds(step);
    }
    co_await engine::Seconds(step);
}

engine::Routine ExtraBalls::Turn(engine::Ref<KenoChosenValue> ball, int number) {
    const float half = yseldeRotateDuration / 2;
    KenoAudio::PlaySoundOnce("ball-turn");
    engine::ScaleTo(ball->Object(), {0, 1.3f}, half).Ease(engine::Ease::InQuad);
    co_await engine::Seconds(half);
    ball->ShowNumber(number, KenoBoard::instance->IsChosenAHit(number));
    engine::ScaleTo(ball->Object(), 1, half).Ease(engine::Ease::OutBack);
}

void ExtraBalls::Clear() {
    for (const auto& ball : balls) ball->ShowUnknown("?", "keno/ball-back");
}

}  // namespace casino::keno
