#include "foundation/widgets/Blinker.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"

namespace casino {

REGISTER_COMPONENT(Blinker);
REGISTER_COMPONENT(BetNagFlasher);
REGISTER_COMPONENT(ImageFlash);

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

BetNagFlasher::BetNagFlasher() {
    blinks = true;
    delay = secondTime = 9;
    firstTime = 2;
}

void BetNagFlasher::SetText(const std::string& text) {
    if (const auto labels = first->GetAll<engine::Label>(); !labels.empty()) labels.front()->SetText(text);
}

ImageFlash::ImageFlash() {
    blinks = true;
    firstTime = secondTime = 0.25f;
}

}  // namespace casino
