#include "poker/features/wheel/CindrelWinDisplay.h"

#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"

namespace casino::poker {

REGISTER_COMPONENT(CindrelWinDisplay);

void CindrelWinDisplay::Describe(engine::Fields& fields) {
    fields("panel", panel)("jackpot", jackpot)("credits", credits);
    fields("growTime", growTime)("displayLoopWaitTime", displayLoopWaitTime);
}

void CindrelWinDisplay::OnEnable() {
    ListenTo<PublicMessage::AnnounceRollupDuration>(&CindrelWinDisplay::StartRollingUp);
    ListenTo<Message::HideWinnings>(&CindrelWinDisplay::Hide);
    Listen(On<Message::JamRollup>(), [this](bool) { counting.Complete(); });
}

void CindrelWinDisplay::PrepareToRollUp(int win, bool isJackpot) {
    Hide();
    target = win;
    if (jackpot) jackpot->SetActive(isJackpot);
    credits->Object().SetActive(!isJackpot);
    credits->SetText("0");
    panel->SetActive(true);
    Grow();
}

engine::Tween CindrelWinDisplay::Grow() {
    panel->scale = {0, 0};
    return engine::ScaleTo(*panel, 1, growTime).Ease(engine::Ease::OutBack);
}

void CindrelWinDisplay::StartRollingUp(float seconds) {
    if (!panel->IsSwitchedOn() || pulsing.IsRunning()) return;
    counting =
        engine::CountTo(*this, 0, target, seconds, [this](int win) { credits->SetText(CreditsText(win)); });
    pulsing = Start(PulseAfterCounting());
}

engine::Routine CindrelWinDisplay::PulseAfterCounting() {
    co_await counting;
    while (true) {
        co_await engine::Seconds(displayLoopWaitTime);
        co_await engine::ScaleTo(*panel, 0, growTime).Ease(engine::Ease::InBack);
        co_await Grow();
    }
}

void CindrelWinDisplay::Hide() {
    pulsing.Stop();
    counting.Stop();
    engine::StopTweens(*panel);
    panel->SetActive(false);
}

}  // namespace casino::poker
