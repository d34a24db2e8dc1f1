#include "ingame/trainer/StopLightBehaviour.h"

#include "engine/core/Fields.h"
#include "foundation/catalogue/PlayMode.h"
#include "foundation/dialogs/UIManagerState.h"
#include "ingame/screen/CameraZoom.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/trainer/Stoplight.h"
#include "webclient/APIInterface.h"

namespace casino::poker {

REGISTER_COMPONENT(StopLightBehaviour);

void StopLightBehaviour::Describe(engine::Fields& fields) {
    fields("panel", Interface)("stats", stats)("onByDefault", bOnByDefault);
}

void StopLightBehaviour::OnEnable() {
    Listen(UIManagerState::OnReset(SharedElement::Trainer), &StopLightBehaviour::Reset);
    ListenTo<Message::EnableStopLight>(&StopLightBehaviour::Enable);
    ListenTo<Message::DisableStopLight>(&StopLightBehaviour::Disable);
    ListenTo<Message::HideStopLight>(&StopLightBehaviour::HideLights);
    ListenTo<Message::CheckStopLightScenario>(&StopLightBehaviour::CheckScenario);
}

void StopLightBehaviour::Reset() {
    Interface->Reset();
    // A learner who chooses the same game again keeps the full bet, and is still judged.
    if (!PlayMode::IsTraining() || !Interface->IsOn()) Disable();
}

void StopLightBehaviour::Enable(bool bBonusEnabled) {
    bStopLightEnabled = true;
    bonusPaytable = bBonusEnabled;
}

void StopLightBehaviour::HideLights() {
    refusedHolds.reset();
    // Some full bets are not announced, with the bonus or without, but the panel promises a verdict on each.
    if (BettingSystem::instance->IsMaxBet())
        Enable(true);
    else if (!bStopLightEnabled && StopLightInterfaceBehaviour::IsBetFull())
        Enable(false);
    Interface->HideLights();
}

void StopLightBehaviour::CheckScenario(const StopLightScenario& scenario) {
    if (Applies() && PreventsDraw(scenario))
        Send<PublicMessage::StopLightPreventsDraw>();
    else
        Send<Message::ReallyDraw>();
}

bool StopLightBehaviour::Applies() const {
    // The bet may have announced less than the panel asks for.
    if (!PlayMode::IsTraining() || !bStopLightEnabled || !StopLightInterfaceBehaviour::IsAvailable() ||
        !StopLightInterfaceBehaviour::IsBetFull())
        return false;
    return APIInterface::GetUser().IsGold() || bOnByDefault ||
           GameStateManagerBehaviour::GetActivePaytable()->GetGameType() == GameType::Jacks;
}

bool StopLightBehaviour::PreventsDraw(const StopLightScenario& scenario) {
    // The hand counts even while the lamps are off.
    const std::optional<Verdict> verdict = stats->VerifyScenario(scenario, bonusPaytable);
    if (!verdict || !Interface->IsOn()) return false;

    const bool stopsOnNonGreen = APIInterface::GetUser().IsGold() && !CameraZoom::IsZoomed();
    const bool isMiss = verdict->light != greenLight && refusedHolds != scenario.CardsHeld;
    const bool isRefused = isMiss && stopsOnNonGreen;
    Interface->ShowLight(verdict->light, isRefused);
    if (stopsOnNonGreen) Interface->ShowBestHolds(verdict->best);
    if (isMiss) AudioManagerBehaviour::PlayMissSound();
    if (isRefused) refusedHolds = scenario.CardsHeld;
    return isRefused;
}

}  // namespace casino::poker
