#include "ingame/trainer/StopLightBehaviour.h"

#include "engine/core/Fields.h"
#include "foundation/catalogue/PlayMode.h"
#include "foundation/dialogs/UIManagerState.h"
#include "ingame/screen/CameraZoom.h"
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
    Listen(UIManagerState::OnReset(SharedElement::Trainer), [this] { Interface->Reset(); });
    ListenTo<Message::HideStopLight>(&StopLightBehaviour::HideLights);
    ListenTo<Message::CheckStopLightScenario>(&StopLightBehaviour::CheckScenario);
}

void StopLightBehaviour::HideLights() {
    refusedHolds.reset();
    Interface->HideLights();
}

void StopLightBehaviour::CheckScenario(const StopLightScenario& scenario) {
    if (Applies() && PreventsDraw(scenario))
        Send<PublicMessage::StopLightPreventsDraw>();
    else
        Send<Message::ReallyDraw>();
}

bool StopLightBehaviour::Applies() const {
    if (!PlayMode::IsTraining() || !StopLightInterfaceBehaviour::IsAvailable() ||
        !StopLightInterfaceBehaviour::IsBetFull())
        return false;
    return APIInterface::GetUser().IsGold() || bOnByDefault ||
           GameStateManagerBehaviour::GetActivePaytable()->GetGameType() == GameType::Jacks;
}

bool StopLightBehaviour::PreventsDraw(const StopLightScenario& scenario) {
    // The hand counts even while the lamps are off.
    const std::optional<Verdict> verdict = stats->VerifyScenario(scenario);
    if (!verdict || !Interface->IsOn()) return false;

    const bool stopsOnNonGreen = APIInterface::GetUser().IsGold() && !CameraZoom::IsZoomed();
    const bool isMiss = verdict->light != greenLight && refusedHolds != scenario.CardsHeld;
    const bool isRefused = isMiss && stopsOnNonGreen;
    Interface->ShowLight(*verdict, isRefused);
    if (stopsOnNonGreen) Interface->ShowBestHolds(verdict->best);
    if (isMiss) AudioManagerBehaviour::PlayMissSound();
    if (isRefused) refusedHolds = scenario.CardsHeld;
    return isRefused;
}

}  // namespace casino::poker
