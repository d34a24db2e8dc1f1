#include "poker/games/wheels/lindmere/LindmereWheel.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"
#include "poker/games/wheels/lindmere/LindmereRules.h"

namespace casino::poker {

REGISTER_COMPONENT(LindmereWheel);

void LindmereWheel::Describe(engine::Fields& fields) {
    Wheel::Describe(fields);
    fields("dragon", dragon)("face", face)("secondFace", secondFace)("respinMark", respinMark);
    fields("fireball", fireball)("sparkle", sparkle)("respinPrompt", respinPrompt);
}

void LindmereWheel::OnWake() {
    Wheel::OnWake();
    ShowFace(false);
}

// Prepares the pictures at full width, and as narrow as they become while the wheel turns over.
void LindmereWheel::OnStart() {
    for (const float width : {0.7f, 1.0f}) {
        face->scale = {width, 1};
        Wheel::OnStart();
    }
}

void LindmereWheel::ShowFace(bool isSecond) {
    secondFace->SetActive(isSecond);
    respinMark->SetActive(!isSecond);
    for (int segment = 0; segment < numberOfSegments; ++segment) {
        const int win = lindmere::GetWinForSegment(segment, isSecond);
        SetText(segment, win > 0 ? CreditsText(win) : "");
    }
}

engine::Routine LindmereWheel::Whirl(int segment) {
    constexpr float swirlAfter = 0.2f, turnAfter = 1.25f;
    dragon->Play("Whirl");
    co_await engine::Seconds(swirlAfter);
    engine::TheSounds().Play("lindmere-swirl");
    co_await SpinWithDelay(segment, turnAfter - swirlAfter);
}

engine::Routine LindmereWheel::Sparkle() {
    winLight->SetActive(true);
    sparkle->SetActive(true);
    co_await engine::Seconds(1.2);
    sparkle->SetActive(false);
}

engine::Routine LindmereWheel::OfferRespin() {
    co_await respinPrompt->Await();
    winLight->SetActive(false);
    engine::TheSounds().Play("lindmere-fireball");
    fireball->SetActive(true);
    co_await engine::Seconds(0.8);
    engine::TheSounds().Play("lindmere-flip");
    co_await FlipWheel(true);
    fireball->SetActive(false);
}

engine::Routine LindmereWheel::FlipWheel(bool toSecondFace) {
    constexpr float half = 0.3f;
    co_await engine::ScaleTo(*face, {0, 1}, half).Ease(engine::Ease::InQuad);
    ShowFace(toSecondFace);
    co_await engine::ScaleTo(*face, {1, 1}, half).Ease(engine::Ease::OutQuad);
}

engine::Routine LindmereWheel::CountWin(int win) {
    engine::SoundMixer& sounds = engine::TheSounds();
    SetAward("0");
    award->SetActive(true);
    co_await engine::Seconds(0.7);
    const engine::Voice counting = sounds.Play("lindmere-count", {.loop = true});
    const engine::Tween count =
        engine::CountTo(*this, 0, win, static_cast<float>(lindmere::GetRollupDuration(win)),
                        [this](int shown) { SetAward(CreditsText(shown)); });
    co_await count;
    sounds.Play("lindmere-counted", {.replaces = counting});
    engine::Punch(*award, 0.15f, 0.4f);
}

engine::Routine LindmereWheel::Leave() {
    co_await engine::Seconds(waitDuration);
    award->SetActive(false);
    if (secondFace->IsSwitchedOn()) Start(FlipWheel(false));
    co_await Wheel::Leave();
}

}  // namespace casino::poker
