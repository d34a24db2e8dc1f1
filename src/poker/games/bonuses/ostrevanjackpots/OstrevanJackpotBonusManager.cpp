#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotBonusManager.h"

#include "foundation/catalogue/PlayMode.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotAudioManager.h"
#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotSplitHandInterface.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotBonusManager);

void OstrevanJackpotBonusManager::OnEnable() {
    ListenTo<PublicMessage::TrevanneDeal>(&OstrevanJackpotBonusManager::ClearLastSpins);
    ListenTo<Message::RollUpFinished>(&OstrevanJackpotBonusManager::HideWheels);
    Listen(On<PublicMessage::BonusBetChanges>(), [this](bool isOn) {
        if (!isOn) ClearLastSpins();
    });
    Listen(CreditsInPlay::OnClearLastRound, &OstrevanJackpotBonusManager::ClearLastSpins);
    Listen(On<PublicMessage::TrackingModeSet>(), [this](bool) { ModeStarted(true); });
    Listen(On<PublicMessage::TrainingModeSet>(), [this](bool) { ModeStarted(false); });
}

void OstrevanJackpotBonusManager::OnStart() {
    for (const auto& hand : DealingSystem::instance->Hands)
        handInterfaces.emplace_back(hand->Need<OstrevanJackpotSplitHandInterface>());
    doSaveWheels = !PlayMode::IsTraining();
    Listen(GameStateController::instance->OnChange, &OstrevanJackpotBonusManager::OnStateChange);
}

OstrevanJackpotSplitHandInterface& OstrevanJackpotBonusManager::GetHandInterface(int hand) const {
    return *handInterfaces.at(hand);
}

bool OstrevanJackpotBonusManager::IsBonusBet() { return BettingSystem::instance->EveryHandHasBonus(); }

const jackpots::Weights* OstrevanJackpotBonusManager::GetWeights() {
    return jackpots::WeightsOf(GameStateManagerBehaviour::GetActivePaytable()->family);
}

bool OstrevanJackpotBonusManager::EarnsWheel(HandResultType result) {
    return IsBonusBet() && GetWeights() &&
           jackpots::IsWheelResult(result, GameStateManagerBehaviour::GetActivePaytable()->GetGameType());
}

void OstrevanJackpotBonusManager::OnStateChange(GameStateType next) {
    if (next != GameStateType::CollectWinnings) return;
    std::vector<int> hands;
    for (const auto& hand : DealingSystem::instance->Hands)
        if (EarnsWheel(hand->GetResult())) hands.push_back(hand->HandIndex);
    spinsRemaining = static_cast<int>(hands.size());
    if (spinsRemaining > 0)
        GameStateController::instance->LockWhile(*this, ActivateWheelsWhereValid(std::move(hands)));
}

engine::Routine OstrevanJackpotBonusManager::ActivateWheelsWhereValid(std::vector<int> hands) {
    co_await engine::Seconds(1);
    for (const int hand : hands) GetHandInterface(hand).ActivateWheel();
    OstrevanJackpotAudioManager::Get().PlayWheelPending();
    while (spinsRemaining > 0) co_await engine::NextFrame();
}

void OstrevanJackpotBonusManager::SetWheelSpinning(bool isSpinning) {
    isWheelCurrentlySpinning = isSpinning;
    for (const auto& view : handInterfaces) view->SetJackpotButtonInteractable(!isSpinning);
    resumingMusic.Cancel();
    if (!isSpinning && --spinsRemaining > 0)
        resumingMusic = After(0.5, [] { OstrevanJackpotAudioManager::Get().PlayWheelPending(); });
}

void OstrevanJackpotBonusManager::HideWheels() {
    for (const auto& view : handInterfaces) view->DeactivateWheel();
}

void OstrevanJackpotBonusManager::ClearLastSpins() {
    for (const auto& view : handInterfaces) view->HideWinningSegmentBackground();
}

void OstrevanJackpotBonusManager::ModeStarted(bool isTracking) {
    doSaveWheels = isTracking;
    for (const auto& view : handInterfaces) view->ClearForcedJackpot();
}

}  // namespace casino::poker
