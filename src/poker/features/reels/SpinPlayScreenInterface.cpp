#include "poker/features/reels/SpinPlayScreenInterface.h"

#include <fmt/format.h>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "foundation/Instance.h"
#include "poker/features/reels/SpinDealingSystem.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameState.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(SpinPlayScreenInterface);

namespace {

constexpr const char* spinTurboKey = "SpinTurboState";
// STOP lies where DRAW was, and must not take a bouncing finger for a second press.
constexpr double stopDelay = 0.1;
constexpr engine::Color invitingYellow{255, 235, 4};

}  // namespace

void SpinPlayScreenInterface::Describe(engine::Fields& fields) {
    PlayScreenInterfaceBehaviour::Describe(fields);
    fields("stop", StopButton)("centerMessage", CenterMessage);
    fields("gamePays", GamePaysLabel)("invitation", invitation)("alwaysInvites", alwaysInvites);
}

void SpinPlayScreenInterface::OnEnable() {
    PlayScreenInterfaceBehaviour::OnEnable();
    Listen(StopButton->OnClick, &SpinPlayScreenInterface::SpinStop);
    ListenTo<PublicMessage::GameStateBegins>(&SpinPlayScreenInterface::OnStateBegins);
}

void SpinPlayScreenInterface::OnStateBegins(const GameState& state) {
    stateBegan = engine::TheWorld().Now();
    gamePlayed |= state.GetState() == GameStateType::Dealing;
    CenterMessage->SetActive(state.GetState() == GameStateType::WaitingForDraw);
    inviting.Stop();
    invitation->SetText("");
    if (state.GetState() == GameStateType::WaitingForDeal && (gamePlayed || alwaysInvites))
        inviting = Start(HandleGameOverText());
}

void SpinPlayScreenInterface::OnFrame() {
    const double seconds = engine::TheWorld().Now() - stateBegan;
    const SpinDealingSystem& dealer = *Instance<SpinDealingSystem>();
    StopButton->Object().SetActive(dealer.CountSpinning() > 0 &&
                                   (dealer.IsDealing() || seconds >= stopDelay));
}

void SpinPlayScreenInterface::SpinStop() {
    DealingSystem::instance->FinishDealingInstantly();
    DealingSystem::instance->FinishDrawingInstantly();
}

void SpinPlayScreenInterface::SetInitialSpeed() {
    SetSpinTurbo(engine::ThePreferences().GetInt(spinTurboKey) == 1);
}

void SpinPlayScreenInterface::ToggleTurbo() {
    AudioManagerBehaviour::PlayButtonClick();
    SetSpinTurbo(buttonTurbo->GetState() == 0);
    engine::ThePreferences().SetInt(spinTurboKey, buttonTurbo->GetState());
}

void SpinPlayScreenInterface::SetSpinTurbo(bool isOn) {
    buttonTurbo->SetState(isOn ? 1 : 0);
    GameStateManagerBehaviour::SetGameSpeed(buttonTurbo->GetState(), NonTurboSpeed);
    if (isOn) SpinStop();
}

void SpinPlayScreenInterface::ShowStartWin(int win) {
    GamePaysLabel->SetText("Game Pays " + CreditsText(win));
}

void SpinPlayScreenInterface::ShowWinnings(int Win) {
    PlayScreenInterfaceBehaviour::ShowWinnings(Win);
    if (Win > 0) ShowStartWin(Win);
}

void SpinPlayScreenInterface::HideWinnings() {
    PlayScreenInterfaceBehaviour::HideWinnings();
    GamePaysLabel->SetText("");
    if (alwaysInvites) return;
    inviting.Stop();
    invitation->SetText("");
}

engine::Routine SpinPlayScreenInterface::HandleGameOverText() {
    for (bool namesLines = true;; namesLines = !namesLines) {
        if (gamePlayed) {
            invitation->SetText("GAME OVER");
            invitation->SetColor(engine::white);
            co_await engine::Seconds(1);
        }
        const BettingSystem& bets = *BettingSystem::instance;
        invitation->SetText(namesLines ? fmt::format("PLAY {} LINES", bets.GetMaximumLinesPerHand())
                                       : fmt::format("BET {} CREDITS", bets.GetMaximumTotalBet()));
        invitation->SetColor(invitingYellow);
        co_await engine::Seconds(1);
    }
}

}  // namespace casino::poker
