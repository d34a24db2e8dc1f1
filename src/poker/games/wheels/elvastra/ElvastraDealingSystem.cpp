#include "poker/games/wheels/elvastra/ElvastraDealingSystem.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/wheels/cindrel/CindrelHandInterface.h"
#include "poker/games/wheels/elvastra/ElvastraWheel.h"

namespace casino::poker {

REGISTER_COMPONENT(ElvastraDealingSystem);
REGISTER_COMPONENT(ElvastraGameStateController);

void ElvastraDealingSystem::Describe(engine::Fields& fields) {
    CindrelDealingSystem::Describe(fields);
    fields("flashingSign", flashingSign)("flashingText", flashingText)("flashClip", flashClip);
    fields("oneSliceText", oneSliceText)("allSlicesText", allSlicesText);
}

void ElvastraDealingSystem::OnEnable() {
    CindrelDealingSystem::OnEnable();
    ListenTo<PublicMessage::FinalCardDealt>(&ElvastraDealingSystem::timeToCheckForSpin);
    Listen(flashingSign->OnMark, [this](const std::string&) { engine::TheSounds().Play(flashClip); });
}

void ElvastraDealingSystem::OnStart() {
    CindrelDealingSystem::OnStart();
    Listen(GameStateController::instance->OnChange, &ElvastraDealingSystem::OnStateChange);
}

void ElvastraDealingSystem::timeToCheckForSpin() {
    if (!BettingSystem::instance->EveryHandHasBonus()) return;
    const elvastra::Earned earned = elvastra::pickSegmentAmount(GetHand(0).GetCodes());
    if (earned.value == 0) return;
    wheelWillReveal = true;
    ElvastraWheel::instance->addSegment(earned);
    flashingText->SetText(earned.fillsAll ? allSlicesText : oneSliceText);
    flashingSign->Object().SetActive(true);
}

void ElvastraDealingSystem::OnStateChange(GameStateType next) {
    if (next == GameStateType::CollectWinnings && std::exchange(wheelWillReveal, false))
        GameStateController::instance->LockWhile(*this, PlayWheel());
    if (next == GameStateType::WaitingForDeal) ElvastraWheel::instance->ClearAfterSpin();
}

engine::Routine ElvastraDealingSystem::PlayWheel() {
    flashingSign->Object().SetActive(false);
    co_await ElvastraWheel::instance->doWheelAction();
    const int award = ElvastraWheel::instance->GetSpinWinnings();
    if (award > 0 && GetHand(0).GetWinnings() > 0)
        GetHand(0).Need<CindrelHandInterface>().replaceSpinText(CreditsText(award));
}

bool ElvastraGameStateController::CanChangeGameMode() const {
    return !ElvastraWheel::instance || !ElvastraWheel::instance->IsShowing();
}

}  // namespace casino::poker
