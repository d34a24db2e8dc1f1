#include "poker/games/multipliers/garrowind/GarrowindRound.h"

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/multipliers/garrowind/GarrowindAudioManagerBehaviour.h"
#include "poker/games/multipliers/garrowind/GarrowindMultiplierManager.h"

namespace casino::poker {

REGISTER_COMPONENT(GarrowindGameStateController);
REGISTER_COMPONENT(GarrowindHand);
REGISTER_COMPONENT(GarrowindDealingSystem);
REGISTER_COMPONENT(GarrowindHandInterfaceBehaviour);
REGISTER_COMPONENT(GarrowindPlayScreenInterface);

namespace {

bool IsCountingUp() { return GarrowindMultiplierManager::instance->IsCurrentlyActive(); }

}  // namespace

bool GarrowindGameStateController::InterceptGameState(GameStateType NextState) {
    return (NextState == GameStateType::WaitingForDraw || NextState == GameStateType::CollectWinnings) &&
           IsCountingUp();
}

bool GarrowindHand::CanHandleTopAwardImmediately() { return !IsCountingUp(); }

void GarrowindDealingSystem::PlayWinSound(int iHandIndex, HandResultType Result) {
    ResultSounds::PlayForHand(iHandIndex, Result);
}

void GarrowindDealingSystem::HandIsUnbeatable() {
    if (GarrowindHand::CanHandleTopAwardImmediately()) return DealingSystem::HandIsUnbeatable();
    SkipDrawing();
    Start(PauseThenRF(topAwardPause));
}

// The view of a hand.

void GarrowindHandInterfaceBehaviour::OnEnable() {
    StandardSplitHandInterfaceBehaviour::OnEnable();
    Listen(On<PublicMessage::ResumeStandardEvaluation>(), [this](bool) { ResumeStandardEvaluation(); });
    Listen(On<PublicMessage::ResumeProspectiveEvaluation>(), [this](bool) { ResumeProspectiveEvaluation(); });
}

void GarrowindHandInterfaceBehaviour::ShowStandardEvaluation(HandResultType result) {
    delayedResult = result;
    if (!IsCountingUp()) ResumeStandardEvaluation();
}

void GarrowindHandInterfaceBehaviour::ShowProspectiveEvaluation(int pretendWinnings) {
    delayedWinnings = pretendWinnings;
    if (!IsCountingUp()) ResumeProspectiveEvaluation();
}

void GarrowindHandInterfaceBehaviour::ResumeStandardEvaluation() {
    if (const auto result = std::exchange(delayedResult, {})) BaseShowStandardEvaluation(*result);
}

void GarrowindHandInterfaceBehaviour::ResumeProspectiveEvaluation() {
    if (const auto winnings = std::exchange(delayedWinnings, {})) BaseShowProspectiveEvaluation(*winnings);
}

// The control bar.

void GarrowindPlayScreenInterface::Describe(engine::Fields& fields) {
    PlayScreenInterfaceBehaviour::Describe(fields);
    fields("betPrompt", betMaxForMultiplier)("armedMark", betMaxMultiplierActivated);
}

void GarrowindPlayScreenInterface::OnEnable() {
    using Bar = GarrowindPlayScreenInterface;
    PlayScreenInterfaceBehaviour::OnEnable();
    ListenTo<PublicMessage::ShowMaxBetMultiplier>(&Bar::ShowMaxBetMultiplier);
    ListenTo<PublicMessage::HideMaxBetMultiplier>(&Bar::HideMaxBetMultiplier);
}

void GarrowindPlayScreenInterface::ShowMaxBetMultiplier() {
    const bool maxBet = BettingSystem::instance->IsMaxBet();
    betMaxMultiplierActivated->SetActive(maxBet);
    betMaxForMultiplier->SetActive(!maxBet);
}

void GarrowindPlayScreenInterface::HideMaxBetMultiplier() {
    betMaxMultiplierActivated->SetActive(false);
    betMaxForMultiplier->SetActive(false);
}

void GarrowindPlayScreenInterface::EnableDrawButton() {
    if (!IsCountingUp()) PlayScreenInterfaceBehaviour::EnableDrawButton();
}

void GarrowindPlayScreenInterface::ReallyDraw() {
    if (GameStateManagerBehaviour::IsFastestSpeed()) GarrowindAudioManagerBehaviour::PlayDrawMaxSpeedSound();
    PlayScreenInterfaceBehaviour::ReallyDraw();
}

}  // namespace casino::poker
