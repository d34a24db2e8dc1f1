#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotSplitHandInterface.h"

#include <fmt/format.h>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/ui/Input.h"
#include "foundation/CreditsText.h"
#include "foundation/DefaultAnswer.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotAudioManager.h"
#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotBonusManager.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotSplitHandInterface);

void OstrevanJackpotSplitHandInterface::Describe(engine::Fields& fields) {
    OstrevanSplitHandInterfaceBehaviour::Describe(fields);
    fields("wheel", wheel)("winDisplaySegment", winDisplaySegment)("spinButton", spinButton);
}

void OstrevanJackpotSplitHandInterface::OnEnable() {
    OstrevanSplitHandInterfaceBehaviour::OnEnable();
    Listen(spinButton->OnClick, &OstrevanJackpotSplitHandInterface::JackpotSpinPressed);
    Listen(DefaultAnswer::OnGoOn, &OstrevanJackpotSplitHandInterface::JackpotSpinPressed);
    Listen(winDisplaySegment->Need<engine::Button>().OnClick,
           &OstrevanJackpotSplitHandInterface::ReviewWheel);
}

bool OstrevanJackpotSplitHandInterface::IsBonusResult(HandResultType result) const {
    return OstrevanJackpotBonusManager::instance->EarnsWheel(result);
}

void OstrevanJackpotSplitHandInterface::ActivateWheel() {
    SlideWheel(true);
    spinButton->Object().SetActive(true);
}

void OstrevanJackpotSplitHandInterface::JackpotSpinPressed() {
    if (spinButton->IsActing() && !OstrevanJackpotBonusManager::instance->IsWheelSpinning())
        Start(SpinAndPay());
}

engine::Routine OstrevanJackpotSplitHandInterface::SpinAndPay() {
    OstrevanJackpotBonusManager& bonus = *OstrevanJackpotBonusManager::instance;
    OstrevanJackpotAudioManager& sounds = OstrevanJackpotAudioManager::Get();

    spinButton->Object().SetActive(false);
    bonus.SetWheelSpinning(true);
    const int value = wheel->GetWinValue(*bonus.GetWeights());
    GameStateManagerBehaviour::Ledger().AddFeatureWin(value);
    sounds.PlayWheelSpin();
    co_await wheel->Spin(value);

    const bool isJackpot = wheel->ChosenSegment().IsJackpot();
    sounds.PlayWheelSpinStop(isJackpot);
    wheel->ShowWin();
    if (bonus.DoSaveWheels()) wheel->SaveWheelWin(GetHandIndex());
    winIndicatorLabel->SetText(fmt::format("{} + {}", CreditsText(Winnings), CreditsText(value)));
    co_await engine::Seconds(isJackpot ? 2.5 : 0.8);

    sounds.PlayValueFlies();
    winDisplaySegment->Show(wheel->ChosenSegment(), wheel->WinPosition());
    bonus.SetWheelSpinning(false);
    if (bonus.GetSpinsRemaining() > 0) HideWheelAfterDelay(2);
}

void OstrevanJackpotSplitHandInterface::ReviewWheel() {
    engine::TheInput().IgnoreSecondTap();
    engine::Punch(winDisplaySegment->Object().Need("Slice"), 0.15f, 0.3f);
    SlideWheel(!wheel->IsWheelRevealed());
    if (wheel->IsWheelRevealed()) HideWheelAfterDelay(3.5f);
}

void OstrevanJackpotSplitHandInterface::SlideWheel(bool reveal) {
    hiding.Cancel();
    if (reveal == wheel->IsWheelRevealed()) return;
    wheel->SlideWheel(reveal);
    // A bet for the next round may have cleared the table meanwhile.
    handIndicatorObject->SetActive(!reveal && GetCardSprite(0).IsFaceUp());
}

void OstrevanJackpotSplitHandInterface::HideWheelAfterDelay(float seconds) {
    hiding.Cancel();
    hiding = After(seconds, [this] { SlideWheel(false); });
}

void OstrevanJackpotSplitHandInterface::HideWinningSegmentBackground() {
    hiding.Cancel();
    winDisplaySegment->Hide();
    wheel->ResetWheelRotation();
}

}  // namespace casino::poker
