#include "foundation/widgets/Blinker.h"

#include "engine/core/Fields.h"

namespace casino {

REGISTER_COMPONENT(Blinker);

void Blinker::Describe(engine::Fields& fields) {
    fields("first", first)("second", second)("firstTime", firstTime)("secondTime", secondTime);
    fields("delay", delay)("blinks", blinks);
}

void Blinker::OnEnable() {
    if (blinks) Blink();
}

void Blinker::Blink() {
    blinking.Stop();
    blinking = Start(TakeTurns());
}

void Blinker::Stop(bool isShown) {
    blinking.Stop();
    Show(isShown, false);
}

engine::Routine Blinker::TakeTurns() {
    if (delay > 0) {
        Show(false, true);
        co_await engine::Seconds(delay);
    }
    while (true) {
        Show(true, false);
        co_await engine::Seconds(firstTime);
        Show(false, true);
        co_await engine::Seconds(secondTime);
    }
}

void Blinker::Show(bool showsFirst, bool showsSecond) const {
    if (first) first->SetActive(showsFirst);
    if (second) second->SetActive(showsSecond);
}

}  // namespace casino
