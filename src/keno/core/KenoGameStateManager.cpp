#include "keno/core/KenoGameStateManager.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "keno/core/AudioSourcePool.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameState.h"
#include "keno/core/KenoGameStateIntercept.h"
#include "keno/core/KenoPlayBar.h"
#include "webclient/RoundBook.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoGameStateManager);

void KenoGameStateManager::Describe(engine::Fields& fields) {
    fields("game", game)("paytable", paytableKey)("speeds", gameSpeed)("quiet", suppressStateLogging);
}

void KenoGameStateManager::OnWake() {
    TakeRole(instance, *this);
    RunningGame::instance = this;
}

bool KenoGameStateManager::IsPayingWin() {
    return (GetState() == GameState::CollectWinnings || GetState() == GameState::ServerConnection) &&
           !IsPlayingOn() && KenoGame::instance->IsWin();
}

float KenoGameStateManager::GetGameSpeed() {
    if (!instance || instance->gameSpeed.empty()) return 0;
    const int last = static_cast<int>(instance->gameSpeed.size()) - 1;
    return instance->gameSpeed[static_cast<size_t>(std::clamp(engine::RunState<Levels>().speed, 0, last))];
}

void KenoGameStateManager::SetVolume(int level) {
    engine::RunState<Levels>().volume = level;
    AudioSourcePool::SetVolume(level);
}

std::shared_ptr<KenoGameState> KenoGameStateManager::MakeState(GameState state) {
    switch (state) {
        case GameState::Pick:
            return std::make_shared<PickKenoGameState>();
        case GameState::Draw:
            return std::make_shared<DrawKenoGameState>();
        case GameState::CollectWinnings:
            return std::make_shared<CollectWinsKenoGameState>();
        case GameState::Bonus:
            return std::make_shared<BonusKenoGameState>();
        case GameState::ServerConnection:
            return std::make_shared<ServerConnectionKenoGameState>();
        case GameState::None:
            break;
    }
    return nullptr;
}

void KenoGameStateManager::SetState(GameState newState) {
    if (newState != currentState) return ChangeState(newState);
    const std::string_view name = engine::EnumName(newState);
    if (!suppressStateLogging) engine::log::Debug("Set State: {} when state is already {}.", name, name);
}

void KenoGameStateManager::ChangeState(GameState newState) {
    priorState = currentState;
    if (const auto ending = std::exchange(currentGameState, nullptr)) ending->OnStateEnds();
    if (!suppressStateLogging) engine::log::Debug("Set State: {}", engine::EnumName(newState));
    currentGameState = MakeState(newState);
    queuedState = newState;
    isHeld = true;
    if (KenoGameStateIntercept::instance)
        KenoGameStateIntercept::instance->Intercept(newState);
    else
        ContinueGameState();
}

void KenoGameStateManager::ContinueGameState() {
    isHeld = false;
    // States change the state from inside their own first step, so this one is kept until that has returned.
    const std::shared_ptr<KenoGameState> beginning = currentGameState;
    if (!beginning) return engine::log::Error("No game state on continue");
    currentState = queuedState;
    beginning->OnStateBegins();
    OnGameStateBegins.Raise(currentState);
}

void KenoGameStateManager::PostRound() { RoundBook::Finish(paidThisRound); }

int KenoGameStateManager::PayWinningsSoFar() {
    AddCredits(std::max(0, KenoGame::instance->GetWinnings() - paidThisRound));
    return paidThisRound;
}

void KenoGameStateManager::FinishServerConnectionState() {
    if (currentState == GameState::ServerConnection) SetState(GameState::Pick);
}

bool KenoGameStateManager::CanChangeGameMode() const {
    if (currentState != GameState::Pick || isHeld || isPlayingAdditionalRounds || isPlayingBonusRound)
        return false;
    if (KenoPlayBar::instance && KenoPlayBar::instance->IsRollingUp()) return false;
    return !KenoGameStateIntercept::instance || KenoGameStateIntercept::instance->CanChangeGameMode();
}

void KenoGameStateManager::SetPaytable() {
    paytable = KenoPaytableValues::GetPaytable(paytableKey);
    if (paytable) OnUpdatePaytable.Raise(*paytable);
}

const KenoPaytable& KenoGameStateManager::GetPaytable() {
    if (!paytable) SetPaytable();
    if (!paytable) throw std::logic_error("This game has no pay table");
    return *paytable;
}

int KenoGameStateManager::CalculateWinnings(int picks, int hits, int bet) {
    if (hits == 0) return 0;
    const double pay = static_cast<double>(bet) * GetPaytable().GetWin(picks, hits);
    return engine::RoundToMoney(static_cast<double>(KenoGame::instance->GetMultiplier()) * pay);
}

int KenoGameStateManager::CalculateWinnings(int picks, int hits, int bet, int alternateMultiplier) {
    if (hits == 0) return 0;
    return engine::RoundToMoney(static_cast<double>(bet) * alternateMultiplier *
                                GetPaytable().GetWin(picks, hits));
}

int KenoGameStateManager::CollectWinnings(int picks, int hits, int bet) {
    const int winnings = CalculateWinnings(picks, hits, bet);
    AddCredits(winnings);
    return winnings;
}

int KenoGameStateManager::GetCredits() const {
    return usingOfflineCredits ? offlineCredits
                               : engine::ThePreferences().GetInt(CreditsKey(), startingCredits);
}

void KenoGameStateManager::SetCredits(int credits) {
    if (RoundBook::IsRoundOpen() && credits != GetCredits())
        engine::log::Error("The credits went from {} to {} within a round, without entering its book",
                           GetCredits(), credits);
    StoreCredits(credits);
}

void KenoGameStateManager::StoreCredits(int credits) {
    if (usingOfflineCredits)
        offlineCredits = credits;
    else
        engine::ThePreferences().SetInt(CreditsKey(), credits);
    AnnounceCredits();
}

void KenoGameStateManager::AddCredits(int amount) {
    if (!RoundBook::IsRoundOpen() && amount != 0)
        engine::log::Error("A win of {} comes outside of a round, and is not booked", amount);
    paidThisRound = engine::ToMoney(int64_t{paidThisRound} + amount);
    StoreCredits(engine::ToMoney(int64_t{GetCredits()} + amount));
}

void KenoGameStateManager::RemoveCredits(int amount) {
    if (!RoundBook::IsRoundOpen()) paidThisRound = 0;
    RoundBook::Stake(amount);
    StoreCredits(engine::ToMoney(int64_t{GetCredits()} - amount));
}

void KenoGameStateManager::CollectBet() { RemoveCredits(KenoBettingSystem::instance->GetTotalBet()); }

void KenoGameStateManager::SetTrackedCredits(int credits) {
    engine::ThePreferences().SetInt(CreditsKey(), credits);
    if (!usingOfflineCredits) AnnounceCredits();
}

void KenoGameStateManager::ActivateOfflineCredits() {
    usingOfflineCredits = true;
    SetCredits(startingCredits);
}

void KenoGameStateManager::DeactivateOfflineCredits() {
    usingOfflineCredits = false;
    AnnounceCredits();
}

}  // namespace casino::keno
