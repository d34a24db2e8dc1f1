#include "poker/games/pastrel/pslwheel/PSLBonusCard.h"

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "engine/core/Tween.h"
#include "poker/games/pastrel/pastrel/PSLAudioManager.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLWheelMultiplier);
REGISTER_COMPONENT(PSLBonusBox);
REGISTER_COMPONENT(PSLBonusCard);

void PSLWheelMultiplier::Describe(engine::Fields& fields) {
    fields("number", number)("wheel", wheel)("glow", glow);
}

void PSLWheelMultiplier::Show(int frame, bool showsX) {
    wheel->SetActive(frame == wheelFrame);
    number->SetText(frame == wheelFrame ? "" : std::to_string(frame) + (showsX ? "X" : ""));
}

void PSLWheelMultiplier::ShowCredits(int credits) {
    wheel->SetActive(false);
    number->SetText(std::to_string(credits));
}

// The box.

void PSLBonusBox::Describe(engine::Fields& fields) {
    fields("picture", picture)("empty", empty)("fireworks", fireworks);
}

void PSLBonusBox::OnEnable() {
    ListenTo<PublicMessage::DealEvaluationsBegin>(&PSLBonusBox::Clear);
    ListenTo<Message::HideWinnings>(&PSLBonusBox::Dim);
    Listen(CreditsInPlay::OnClearLastRound, &PSLBonusBox::Clear);
    ListenTo<Message::OnPaytableSet>(&PSLBonusBox::Clear);
}

void PSLBonusBox::Receive(int frame) {
    empty->SetActive(false);
    picture->Object().SetActive(true);
    picture->Object().alpha = 1;
    picture->Show(frame, true);
    picture->SetGlow(true);
    engine::Punch(picture->Object(), 0.3f, 0.4f);
}

void PSLBonusBox::Dim() {
    picture->SetGlow(false);
    picture->Object().alpha = 0.5f;
    fireworks->SetActive(false);
}

void PSLBonusBox::Clear() {
    empty->SetActive(true);
    picture->Object().SetActive(false);
    fireworks->SetActive(false);
}

// The card.

void PSLBonusCard::Describe(engine::Fields& fields) {
    fields("shown", shown)("show", show)("picture", picture);
    fields("frames", numFramesCycle)("frameTime", FrameTime);
    fields("waitTime", CardWaitTime)("speed", MultiplierMoveSpeed);
}

engine::Routine PSLBonusCard::Reveal(PSLWheelBonusLogic::Award award, engine::Ref<engine::SceneObject> slot,
                                     engine::Ref<PSLBonusBox> box) {
    constexpr float flashTime = 1.5f, shortestFlight = 0.35f;
    const bool isWheel = award.WheelWin > 0;
    const int frame = isWheel ? PSLWheelMultiplier::wheelFrame : award.Multiplier;
    engine::SceneObject& flier = picture->Object();
    shown->SetWorldPosition(slot->WorldPosition());
    shown->SetActive(true);
    flier.at = {0, 0};
    picture->SetGlow(false);
    show->Play("Rise");
    PSLAudioManager::PlayMultiplySpin();
    co_await RunThroughPictures();

    picture->Show(frame, false);
    picture->SetGlow(!isWheel);
    show->Play(isWheel ? "Flash" : "Hit");
    PSLAudioManager::PlayMultiplyHit();
    co_await engine::Seconds(isWheel ? flashTime : CardWaitTime);

    const engine::Vec2 goal = box->Place().WorldPosition();
    const float seconds =
        std::max(std::abs(goal.x - flier.WorldPosition().x) / MultiplierMoveSpeed, shortestFlight);
    show->Play("Leave");
    co_await engine::MoveWorldTo(flier, goal, seconds).Ease(engine::Ease::Linear);
    shown->SetActive(false);
    box->Receive(frame);
    PSLAudioManager::PlayMultiplyLanded();
}

// Never the same picture twice in a row, nor the 2 first.
engine::Routine PSLBonusCard::RunThroughPictures() {
    constexpr std::array frames{2, 3, 4, 5, 8, 10, PSLWheelMultiplier::wheelFrame};
    constexpr int count = frames.size();
    float seconds = FrameTime;
    for (int step = 0, index = 0; step < numFramesCycle; ++step, seconds *= 1.05f) {
        index = (index + engine::TheDecorRandom().Range(1, count)) % count;
        picture->Show(frames[index], false);
        co_await engine::Seconds(seconds);
    }
}

}  // namespace casino::poker
