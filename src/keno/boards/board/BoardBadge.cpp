#include "keno/boards/board/BoardBadge.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"

namespace casino::keno {

REGISTER_COMPONENT(BoardBadge);

void BoardBadge::Describe(engine::Fields& fields) { fields("mark", mark); }

void BoardBadge::Pop() {
    blinking.Stop();
    mark->SetActive(true);
    mark->scale = {0, 0};
    engine::ScaleTo(*mark, 1, 0.5f).Ease(engine::Ease::OutBack);
}

void BoardBadge::Blink() {
    blinking.Stop();
    blinking = Start(BlinkLoop());
}

void BoardBadge::Hide() {
    blinking.Stop();
    mark->SetActive(false);
}

engine::Routine BoardBadge::BlinkLoop() {
    constexpr int blinks = 99, pulses = 3;
    constexpr float swell = 0.2f, shown = 2 * pulses * swell, period = 4.2f;
    for (int blink = 0; blink < blinks; ++blink) {
        mark->SetActive(true);
        mark->scale = {1, 1};
        engine::ScaleTo(*mark, 1.25f, swell).Loop(2 * pulses, true);
        co_await engine::Seconds(shown);
        mark->SetActive(false);
        co_await engine::Seconds(period - shown);
    }
}

}  // namespace casino::keno
