#include "poker/features/wheel/SpinPrompt.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "foundation/DefaultAnswer.h"

namespace casino::poker {

REGISTER_COMPONENT(SpinPrompt);

void SpinPrompt::Describe(engine::Fields& fields) {
    Touchable::Describe(fields);
    fields("gesture", gesture)("limit", limit)("keepsDirection", keepsDirection);
    fields("buttons", buttons)("waitSound", waitSound);
}

engine::Routine SpinPrompt::Await() {
    isAnswered = false;
    if (!keepsDirection) isClockwise = true;
    Object().SetActive(true);
    const double end = engine::TheWorld().Now() + limit;
    while (!isAnswered && (limit <= 0 || engine::TheWorld().Now() < end)) co_await engine::NextFrame();
    Object().SetActive(false);
}

void SpinPrompt::OnEnable() {
    Listen(DefaultAnswer::OnGoOn, &SpinPrompt::Answer);
    for (const auto& button : buttons) {
        button->Object().SetActive(true);
        Listen(button->OnClick, &SpinPrompt::Answer);
    }
    if (!waitSound.empty()) waitVoice = engine::TheSounds().Play(waitSound, {.loop = true});
}

void SpinPrompt::OnDisable() {
    for (const auto& button : buttons)
        if (button) button->Object().SetActive(false);
    engine::TheSounds().Stop(waitVoice);
}

void SpinPrompt::OnTouchDown(const engine::Touch&) {
    if (gesture == Gesture::Press) Answer();
}

void SpinPrompt::OnTouchUp(const engine::Touch& touch, bool) {
    if (!IsByDrag() || isAnswered) return;
    const engine::Vec2 way = touch.position - touch.start;
    if (gesture == Gesture::Swipe) {
        isClockwise = (way.x <= 0) != (way.y >= 0);
    } else {
        if (touch.position == touch.start) return;
        isClockwise = (touch.start.x - Object().WorldPosition().x) * way.y >= 0;
    }
    Answer();
}

bool SpinPrompt::OnKey(std::string_view name) {
    if (!engine::IsPressKey(name)) return false;
    Answer();
    return true;
}

}  // namespace casino::poker
