#include "ingame/rounds/PokerRounds.h"

#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino {

namespace {

using PokerManager = poker::GameStateManagerBehaviour;

}  // namespace

PokerRounds& PokerRounds::Get() {
    static PokerRounds rounds;
    return rounds;
}

PokerRounds::PokerRounds() {
    PokerManager::onStateChanged.Add([this](poker::GameStateType state) {
        if (state == poker::GameStateType::Dealing) OnRoundBegins.Raise();
        if (state == poker::GameStateType::WaitingForDeal) OnIdle.Raise();
    });
}

Game PokerRounds::GetGame() const {
    return PokerManager::instance ? PokerManager::instance->GetGame() : Game::Null;
}

bool PokerRounds::IsIdle() const {
    return poker::GameStateController::instance && poker::GameStateController::instance->CanChangeGameMode();
}

int PokerRounds::GetTotalBet() const { return PokerManager::GetTotalBet(); }
int PokerRounds::GetWinnings() const { return PokerManager::Ledger().Credited(); }

void PokerRounds::ActivateOfflineCredits() {
    if (PokerManager::instance) PokerManager::instance->ActivateOfflineCredits();
}
void PokerRounds::DeactivateOfflineCredits() {
    if (PokerManager::instance) PokerManager::instance->DeactivateOfflineCredits();
}
void PokerRounds::AddCredits(int amount) {
    if (PokerManager::instance) PokerManager::AddCash(amount);
}

}  // namespace casino
