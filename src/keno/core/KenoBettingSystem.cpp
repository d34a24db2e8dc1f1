#include "keno/core/KenoBettingSystem.h"

#include "engine/core/Fields.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/core/KenoPlayBar.h"
#include "webclient/CreditsInPlay.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoBettingSystem);

void KenoBettingSystem::Describe(engine::Fields& fields) {
    fields("initialBet", initialBet)("maxBet", maxBet)("maxBetStarts", maxBetAutoStart);
}

void KenoBettingSystem::OnEnable() {
    Listen(CreditsInPlay::OnOtherOwner, &KenoBettingSystem::OnOtherCredits);
}

void KenoBettingSystem::OnStart() {
    SetInitialBet();
    ownBets.Begin({.amounts = GetBets().amounts});
}

void KenoBettingSystem::OnOtherCredits() {
    const std::optional<Bets> own = ownBets.Change(GetBets());
    if (!own) return;
    BringBack(own->amounts);
    DisplayBet();
    OnBetChanged.Raise(GetCurrentBet());
    // As after a round: START plays these bets, and the next one opens the board.
    KenoBoard::instance->DisablePicking();
    if (KenoGameStateManager::IsPicking()) KenoGameStateManager::instance->ContinueGameState();
}

void KenoBettingSystem::SetInitialBet() {
    currentBet = initialBet;
    DisplayBet();
    OnBetChanged.Raise(currentBet);
}

void KenoBettingSystem::DisplayBet() { KenoPlayBar::instance->SetBetLabel(currentBet); }

bool KenoBettingSystem::IncreaseBet(int amount) {
    // After a round, the first BET ONE begins again at the lowest bet. START alone repeats the last bet.
    const bool isAnew = !anyBetButtonPressed && currentBet > initialBet;
    currentBet = isAnew || currentBet + amount > maxBet ? initialBet + 1 : currentBet + amount;
    DisplayBet();
    OnBetChange();
    if (!isAnew && currentBet == maxBet) OnMaxBetReached();
    return true;
}

void KenoBettingSystem::MaxBet() {
    currentBet = maxBet;
    DisplayBet();
    OnBetChange();
    OnMaxBetReached();
    OnBetMaxPressed.Raise();
}

void KenoBettingSystem::OnMaxBetReached() {
    KenoPlayBar::instance->DisableBetButtons();
    if (maxBetAutoStart) AutoStart();
}

void KenoBettingSystem::OnBetChange() {
    if (!anyBetButtonPressed) {
        KenoGame::instance->ClearLastGame();
        KenoBoard::instance->EnablePicking();
    }
    anyBetButtonPressed = true;
    OnBetChanged.Raise(currentBet);
}

void KenoBettingSystem::AutoStart() {
    if (KenoGame::instance->CanStart())
        KenoGameStateManager::instance->SetState(KenoGameStateManager::GameState::Draw);
}

}  // namespace casino::keno
