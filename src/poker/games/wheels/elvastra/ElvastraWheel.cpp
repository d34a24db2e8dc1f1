#include "poker/games/wheels/elvastra/ElvastraWheel.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "foundation/CreditsText.h"
#include "poker/framework/bets/BettingSystemInterfaceBehaviour.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(ElvastraWheel);

using elvastra::jackpots;
using elvastra::sliceCount;

void ElvastraWheel::Describe(engine::Fields& fields) {
    SpinWheel::Describe(fields);
    fields("wheelCovers", wheelCovers)("alternateSign", alternateSign);
    fields("wheelPrompt", wheelPrompt)("wheelPromptAll", wheelPromptAll);
    fields("previousWin", previousWin)("previousWinText", previousWinText);
    fields("wheelButton", wheelButton)("goUpButton", goUpButton)("dealButton", dealButton);
    fields("dropStopSound", dropStopSound)("openSegmentSound", openSegmentSound)("coinSound", coinSound);
}

void ElvastraWheel::OnEnable() {
    instance = this;
    Listen(CreditsInPlay::OnOtherOwner, &ElvastraWheel::GetSavedWheelStats);
    Listen(CreditsInPlay::OnClearLastRound, [this] { previousWin->SetActive(false); });
    Listen(wheelButton->OnClick, [this] { showing = Start(showWheel()); });
    Listen(goUpButton->OnClick, [this] { SetShown(goUpButton, false); });
}

void ElvastraWheel::OnLateFrame() {
    SetUsable(wheelButton, GameStateManagerBehaviour::GetState() == GameStateType::WaitingForDeal &&
                               !IsShowing() && dealButton->IsAlive());
}

// The slices.

int ElvastraWheel::GetValue(int slice) const {
    return jackpots.at(slice) > 0 ? jackpots[slice] : values.numbers.at(slice);
}

std::vector<int> ElvastraWheel::EmptySlices() const {
    std::vector<int> empty;
    for (int slice = 0; slice < sliceCount; ++slice)
        if (GetValue(slice) == 0) empty.push_back(slice);
    return empty;
}

int ElvastraWheel::RandomEmptySlice() const {
    const std::vector<int> slices = EmptySlices();
    return slices.at(engine::TheRandom().Range(0, static_cast<int>(slices.size())));
}

void ElvastraWheel::GetSavedWheelStats() {
    const std::vector<int> empty(sliceCount, 0);
    values.Open(empty);
    // They come back in new places, which are all equally likely to win.
    for (const int value : std::exchange(values.numbers, empty))
        if (value > 0) values.numbers[RandomEmptySlice()] = value;

    for (int slice = 0; slice < sliceCount; ++slice) {
        segmentRevealed[slice] = GetValue(slice) > 0;
        SetText(slice, segmentRevealed[slice] ? CreditsText(GetValue(slice)) : "");
        wheelCovers.at(slice)->Play(segmentRevealed[slice] ? "DoorEnd" : "DoorInitial");
    }
}

void ElvastraWheel::addSegment(elvastra::Earned earned) {
    revealingMultiple = earned.fillsAll;
    previousWin->SetActive(false);
    if (earned.fillsAll)
        for (const int slice : EmptySlices()) values.numbers[slice] = earned.value;
    else if (!IsFull())
        values.numbers[RandomEmptySlice()] = earned.value;
}

void ElvastraWheel::ClearAfterSpin() {
    if (spinWinnings == 0) return;
    previousWinText->SetText(CreditsText(std::exchange(spinWinnings, 0)));
    previousWin->SetActive(true);
    std::ranges::fill(values.numbers, 0);
    for (int slice = 0; slice < sliceCount; ++slice) {
        if (jackpots[slice] > 0) continue;
        segmentRevealed[slice] = false;
        SetText(slice, "");
        wheelCovers[slice]->Play("DoorClose");
    }
    engine::RotateTo(*wheel, 0, 0.8f).Ease(engine::Ease::InOutSine);
}

// The show.

engine::Routine ElvastraWheel::doWheelAction() {
    const auto prompt = revealingMultiple ? wheelPromptAll : wheelPrompt;
    Send<Message::DisableLMLogo>();
    prompt->SetActive(true);
    co_await engine::Seconds(signDisplayDuration);
    prompt->SetActive(false);

    co_await ComeForward();
    co_await OpenDoors();
    if (IsFull())
        co_await SpinAndAward();
    else
        co_await Linger(waitDuration);
    co_await GoBack();
}

engine::Routine ElvastraWheel::showWheel() {
    PlayScreenInterfaceBehaviour::instance->DisableAllControls();
    BettingSystemInterfaceBehaviour::instance->DeactivateAllBetButtons();
    // A balance that arrives meanwhile wakes the bet buttons, and one of those deals.
    GameStateController::instance->Lock(*this);
    co_await ComeForward();
    co_await Linger(waitDuration);
    co_await GoBack();
    PlayScreenInterfaceBehaviour::instance->RestoreAllControls();
    Send<Message::TestBetButtons>();
    GameStateController::instance->Unlock(*this);
}

engine::Routine ElvastraWheel::ComeForward() {
    co_await ComeIn();
    engine::TheSounds().Play(dropStopSound);
}

engine::Routine ElvastraWheel::OpenDoors() {
    for (int slice = 0; slice < sliceCount; ++slice) {
        if (GetValue(slice) == 0 || std::exchange(segmentRevealed[slice], true)) continue;
        SetText(slice, CreditsText(GetValue(slice)));
        engine::TheSounds().Play(openSegmentSound);
        wheelCovers[slice]->Play("DoorOpen");
        co_await engine::Seconds(wheelCovers[slice]->LengthOf("DoorOpen"));
    }
}

engine::Routine ElvastraWheel::SpinAndAward() {
    co_await AwaitPlayer();
    const int slice = DrawByWeight(elvastra::weights);
    spinWinnings = GetValue(slice);
    co_await Spin(slice);

    winLight->SetActive(true);
    wheelCovers[slice]->Play("Won");
    engine::SceneObject& number = segments[slice]->Need(fmt::format("Prize{}", slice));
    constexpr int swings = 8;
    co_await engine::ScaleTo(number, 1.3f, scaleNumberDuration / swings)
        .Ease(engine::Ease::InOutSine)
        .Loop(swings, true);
    wheelCovers[slice]->Play("DoorEnd");
    engine::TheSounds().Play(coinSound);
    SetAward(CreditsText(spinWinnings));
    award->SetActive(true);
    GameStateManagerBehaviour::Ledger().AddFeatureWin(spinWinnings);
    co_await Linger(congratsDuration);
}

engine::Routine ElvastraWheel::Linger(float seconds) {
    SetShown(goUpButton, true);
    const double end = engine::TheWorld().Now() + seconds;
    while (goUpButton->Object().IsSwitchedOn() && engine::TheWorld().Now() < end)
        co_await engine::NextFrame();
    SetShown(goUpButton, false);
}

engine::Routine ElvastraWheel::GoBack() {
    co_await Leave();
    alternateSign->SetActive(!alternateSign->IsSwitchedOn());
}

}  // namespace casino::poker
