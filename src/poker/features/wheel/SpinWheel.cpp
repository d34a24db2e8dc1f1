#include "poker/features/wheel/SpinWheel.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/ui/Picture.h"

namespace casino::poker {

REGISTER_COMPONENT(SpinWheel);

namespace {

void PlayIfNamed(const std::string& clip) {
    if (!clip.empty()) engine::TheSounds().Play(clip);
}

}  // namespace

void SpinWheel::Describe(engine::Fields& fields) {
    PrizeWheel::Describe(fields);
    fields("stand", stand)("backdrop", backdrop)("winLight", winLight)("spinPrompt", spinPrompt);
    fields("labels", labels)("texts", texts)("award", award)("awardText", awardText);
    fields("duration", turn.seconds)("numberOfTurns", turn.fullTurns)("ease", turn.ease);
    fields("inDuration", inDuration)("waitDuration", waitDuration)("outDuration", outDuration);
    fields("awayBy", awayBy)("awayScale", awayScale)("staysInView", staysInView);
    fields("appearSound", appearSound)("spinSound", spinSound);
    fields("stopSound", stopSound)("leaveSound", leaveSound);
}

void SpinWheel::OnWake() {
    PrizeWheel::OnWake();
    for (int segment = 0; segment < std::ssize(texts); ++segment) SetText(segment, texts[segment]);
    for (const std::string& clip : {appearSound, spinSound, stopSound, leaveSound})
        if (!clip.empty()) loaded.push_back(engine::TheSounds().Load(clip));
    if (turn.seconds == 0) turn.seconds = static_cast<float>(engine::TheSounds().Load(spinSound)->Length());
    playedAt = stand->at;
    SendAway();
    stand->SetActive(staysInView);
}

void SpinWheel::SendAway() {
    stand->at = playedAt + awayBy;
    stand->scale = {awayScale, awayScale};
}

// Makes the large pictures of a wheel that rests at a smaller size. Otherwise they would all be made in the
// frame in which it begins to come in.
void SpinWheel::OnStart() {
    if (awayScale == 1 || engine::ThePainter().FrameCount() == 0) return;
    stand->at = playedAt;
    stand->scale = {1, 1};
    // What turns is drawn from pixels of another size.
    for (const float angle : {0, 1}) {
        stand->rotation = angle;
        for (const engine::Picture* picture : stand->GetAll<engine::Picture>())
            picture->Prepare(engine::ThePainter());
    }
    stand->rotation = 0;
    SendAway();
}

engine::Routine SpinWheel::Visit(int segment) {
    co_await ComeIn();
    co_await AwaitPlayer();
    co_await Spin(segment);
    co_await ShowPrize();
    co_await Leave();
}

engine::Routine SpinWheel::ComeIn() {
    PlayIfNamed(appearSound);
    stand->SetActive(true);
    if (backdrop) backdrop->SetActive(true);
    MoveStand(true, inDuration, engine::Ease::OutCubic);
    co_await engine::Seconds(inDuration);
}

engine::Routine SpinWheel::AwaitPlayer() {
    if (!spinPrompt) co_return;
    co_await spinPrompt->Await();
    turn.isClockwise = spinPrompt->IsClockwise();
}

engine::Routine SpinWheel::Spin(int segment) {
    PlayIfNamed(spinSound);
    co_await TurnTo(segment, turn);
    PlayIfNamed(stopSound);
}

engine::Routine SpinWheel::ShowPrize() {
    if (winLight) winLight->SetActive(true);
    if (award) award->SetActive(!awardText->Text().empty());
    co_await engine::Seconds(waitDuration);
}

engine::Routine SpinWheel::Leave() {
    PlayIfNamed(leaveSound);
    MoveStand(false, outDuration, engine::Ease::InOutCubic);
    co_await engine::Seconds(outDuration);
    for (const auto& shown : {backdrop, winLight, award})
        if (shown) shown->SetActive(false);
    stand->SetActive(staysInView);
}

void SpinWheel::MoveStand(bool comesIn, float seconds, engine::Ease ease) {
    engine::MoveTo(*stand, comesIn ? playedAt : playedAt + awayBy, seconds).Ease(ease);
    engine::ScaleTo(*stand, comesIn ? 1 : awayScale, seconds).Ease(ease);
    if (!backdrop) return;
    backdrop->alpha = comesIn ? 0 : 1;
    engine::FadeTo(*backdrop, comesIn ? 1 : 0, seconds);
}

}  // namespace casino::poker
