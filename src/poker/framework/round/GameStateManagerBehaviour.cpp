#include "poker/framework/round/GameStateManagerBehaviour.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "foundation/Instance.h"
#include "foundation/catalogue/GameMenu.h"
#include "foundation/dialogs/AlertPanel.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "services/support/UserGameData.h"
#include "webclient/APIInterface.h"
#include "webclient/RoundBook.h"

namespace casino::poker {

REGISTER_COMPONENT(GameStateManagerBehaviour);

namespace {

constexpr int startingCash = 10'000, lowCash = 699, mostCash = 9'999'999;
constexpr int plainTopStake = 5;

std::string CreditsKey() { return std::to_string(GameMenu::GetGameIdentifier()) + "_credits"; }

}  // namespace

void GameStateManagerBehaviour::Describe(engine::Fields& fields) {
    fields("speeds", TimePerCardSettings)("winOnDeal", bWinOnDeal);
}

void GameStateManagerBehaviour::OnWake() {
    if (TimePerCardSettings.size() != 3) throw engine::FieldError("'speeds' needs three values");
    TakeRole(instance, *this);
    RunningGame::instance = this;
}

void GameStateManagerBehaviour::OnEnable() {
    ListenTo<Message::CustomGameStateEnds>(&GameStateManagerBehaviour::BreakOut);
    Listen(On<Message::NewTotalBet>(), [this](int total) { TotalBet = total; });
    Listen(AlertPanel::OnPauseGame, [](bool pauses) { pauses ? Pause() : Unpause(); });
}

void GameStateManagerBehaviour::OnStart() {
    SetUpCredits();
    Send<Message::ForceAnyBetButtonPressed>();
    InternalSetState(GameState::Make(GameStateType::WaitingForDeal));
}

void GameStateManagerBehaviour::OnFrame() {
    const auto& controller = GameStateController::instance;
    if (!controller || !controller->IsActing()) BreakOut();
    // A state asks for the next one from inside its own step, so it is kept until that has returned.
    if (const std::shared_ptr<GameState> current = CurrentState) current->Update();
}

Game GameStateManagerBehaviour::GetGame() const {
    return GameMenu::instance ? GameMenu::instance->gameType : Game::Null;
}

bool GameStateManagerBehaviour::IsPlaying() const {
    if (GetState() == GameStateType::None) return false;
    const auto& controller = GameStateController::instance;
    return GetState() != GameStateType::WaitingForDeal || (controller && !controller->CanChangeGameMode());
}

// The states.

GameStateType GameStateManagerBehaviour::GetState() {
    return instance && instance->CurrentState ? instance->CurrentState->GetState() : GameStateType::None;
}

GameStateType GameStateManagerBehaviour::GetPendingStateType() {
    return instance && instance->PendingState ? instance->PendingState->GetState() : GameStateType::None;
}

void GameStateManagerBehaviour::InternalSetState(GameStateType type) {
    if (type == requestedState || type == GameStateType::Custom) return;
    PriorState = std::exchange(requestedState, type);
    if (type == GameStateType::None) {
        CurrentState = PendingState = nullptr;
        waits = Waits::ForNothing;
    } else {
        InternalSetState(GameState::Make(type));
    }
    PriorState = requestedState;
    onStateChanged.Raise(type);
}

void GameStateManagerBehaviour::InternalSetState(std::shared_ptr<GameState> state) {
    if (const std::shared_ptr<GameState> ending = CurrentState) ending->Finish();
    const GameStateType type = state->GetState();
    PendingState = std::move(state);
    CurrentState = GameState::Make(GameStateType::Custom);
    waits = Waits::ForController;
    Send<Message::CustomGameStateBegins>(type);
}

void GameStateManagerBehaviour::BreakOut() {
    if (waits != Waits::ForController) return;
    if (GetPendingStateType() == GameStateType::WaitingForDeal && ledger.IsOpen()) return EndRound();
    BeginPendingState();
}

void GameStateManagerBehaviour::EndRound() {
    waits = Waits::ForService;
    ledger.Close();
    if (APIInterface::GetUser().dev) UserGameData::OnRollupComplete(ledger.Credited(), GetCash());
    RoundBook::Finish(ledger.Credited());
}

void GameStateManagerBehaviour::FinishCustomState() {
    if (instance && !RoundBook::IsAwaitingAnswer()) instance->FinishServerConnectionState();
}

void GameStateManagerBehaviour::FinishServerConnectionState() {
    if (waits != Waits::ForService) return;
    Send<Message::ActivateAllBetButtons>();
    Send<Message::EnableDealButton>();
    BeginPendingState();
}

void GameStateManagerBehaviour::BeginPendingState() {
    waits = Waits::ForNothing;
    const std::shared_ptr<GameState> beginning = PendingState;
    CurrentState = beginning;
    Send<PublicMessage::GameStateBegins>(*beginning);
    // A listener may already have asked for another state.
    if (CurrentState == beginning) beginning->Begin();
    if (PendingState == beginning) PendingState = nullptr;
}

void GameStateManagerBehaviour::BeginDeal() {
    ledger.BeginDeal();
    RoundBook::Stake(0);
}

void GameStateManagerBehaviour::Pause() {
    if (instance && !std::exchange(instance->isPaused, true)) Send<Message::PauseMainScreen>();
}

void GameStateManagerBehaviour::Unpause() {
    if (instance && std::exchange(instance->isPaused, false)) Send<Message::UnpauseMainScreen>();
}

bool GameStateManagerBehaviour::CanWePlayWinSounds() { return DealingSystem::instance->CanWePlayWinSounds(); }

int GameStateManagerBehaviour::GetHandsToDealTo() {
    return DealingSystem::instance->bDealToAllHands ? BettingSystem::instance->GetHandsToDealTo() : 1;
}

int GameStateManagerBehaviour::GetHandsToDrawTo() { return BettingSystem::instance->GetHandsToDrawTo(); }

// The credits.

void GameStateManagerBehaviour::SetUpCredits() {
    const int stored = engine::ThePreferences().GetInt(CreditsKey());
    trackedCash = stored < 1 ? startingCash : stored;
    ActivateOfflineCredits();
}

int GameStateManagerBehaviour::GetCash() {
    return instance->usingOfflineCredits ? instance->offlineCash : instance->trackedCash;
}

void GameStateManagerBehaviour::StoreCash(int64_t cash) {
    if (usingOfflineCredits) {
        offlineCash = static_cast<int>(std::clamp<int64_t>(cash, 0, mostCash));
        return;
    }
    // No limit of ours applies to what the operator has booked.
    trackedCash = std::max(engine::ToMoney(cash), 0);
    engine::ThePreferences().SetInt(CreditsKey(), trackedCash);
}

void GameStateManagerBehaviour::ExpectNoRound(int64_t cash) const {
    if (ledger.IsOpen() && cash != GetCash())
        engine::log::Error("Within a round, {} credits become {} outside its ledger", GetCash(), cash);
}

void GameStateManagerBehaviour::SetCash(int iCash) {
    instance->ExpectNoRound(iCash);
    instance->StoreCash(iCash);
    if (instance->usingOfflineCredits && GetCash() <= lowCash) instance->TopUp();
    Send<Message::SetCash>(GetCash());
    Send<Message::TestBetButtons>();
}

void GameStateManagerBehaviour::TopUp() {
    engine::log::Info("Resetting offline credits");
    offlineCash += startingCash;
    if (RoundBook::IsPlayingUnseen()) return;
    AlertPanel::ShowAlert("You’re running low on credits... we’ve added 10,000 to your balance.", false,
                          false);
}

// A losing round sets no credits, and so would never be followed by a top-up.
void GameStateManagerBehaviour::TopUpWhenBroke() {
    if (usingOfflineCredits && offlineCash < std::max(BettingSystem::instance->LowestBet().Total(), 1))
        SetCash(offlineCash);
}

void GameStateManagerBehaviour::AddCash(int iCashAdd) {
    const int64_t cash = int64_t{GetCash()} + iCashAdd;
    instance->ExpectNoRound(cash);
    instance->StoreCash(cash);
    Send<Message::SetCash>(GetCash());
    Send<Message::TestBetButtons>();
}

void GameStateManagerBehaviour::CollectBet(int iBet) {
    instance->StoreCash(int64_t{GetCash()} - iBet);
    Ledger().staked += iBet;
    RoundBook::Stake(iBet);
    Send<Message::SetCash>(GetCash());
}

int GameStateManagerBehaviour::PayWinningsSoFar() {
    ledger.PayOut();
    return ledger.Credited();
}

void GameStateManagerBehaviour::SetTrackedCash(int cash) {
    if (!instance->usingOfflineCredits) instance->ExpectNoRound(cash);
    instance->trackedCash = cash;
    if (instance->usingOfflineCredits) return;
    engine::ThePreferences().SetInt(CreditsKey(), cash);
    Send<Message::SetCash>(cash);
    Send<Message::TestBetButtons>();
}

void GameStateManagerBehaviour::ActivateOfflineCredits() {
    usingOfflineCredits = true;
    SetCash(startingCash);
}

void GameStateManagerBehaviour::DeactivateOfflineCredits() {
    usingOfflineCredits = false;
    Send<Message::CreditsAreZero>(trackedCash == 0);
    Send<Message::SetCash>(trackedCash);
    Send<Message::TestBetButtons>();
}

// The pays.

int GameStateManagerBehaviour::CollectWinnings(HandResultType Result, int Bet, int iHandIndex, bool bPretend,
                                               bool overrideBetOnBonus) {
    const Paytable& paytable = *instance->activePaytable;
    const PaytableType table = paytable.TableFor(iHandIndex);
    const int stake = table == PaytableType::Bonus && overrideBetOnBonus ? plainTopStake : Bet;
    const int win = paytable.CalculateWinnings(Result, stake, table);
    if (!bPretend) AddCash(win);
    return win;
}

int GameStateManagerBehaviour::CollectDealWinnings(HandResultType Result, int Bet) {
    const Paytable& paytable = *instance->activePaytable;
    if (!paytable.useDealFamily)
        engine::log::Info("You have not setup a deal paytable on the active paytable {}",
                          paytable.Object().name);
    return paytable.CalculateWinnings(Result, Bet, PaytableType::Deal);
}

int GameStateManagerBehaviour::CalculateWinnings(HandResultType eval, int bet, bool overrideBetOnBonus) {
    const Paytable& paytable = *instance->activePaytable;
    if (bet <= plainTopStake || !paytable.useBonusFamily) return paytable.CalculateWinnings(eval, bet);
    return paytable.CalculateWinnings(eval, overrideBetOnBonus ? plainTopStake : bet, PaytableType::Bonus);
}

void GameStateManagerBehaviour::SetActivePaytable(Paytable& paytable) {
    instance->activePaytable = paytable;
    Send<Message::OnPaytableSet>(paytable);
}

// Speed and sound.

void GameStateManagerBehaviour::SetGameSpeed(int GS) {
    GameStateManagerBehaviour& manager = *instance;
    manager.GameSpeed = std::max(GS, 0) % 3;
    manager.bUseTurboTime = manager.bTurboEnabled = GetTimePerCard(true) == 0;
    if (manager.bTurboEnabled) manager.GameSpeedInSeconds = 0;
}

void GameStateManagerBehaviour::SetGameSpeed(int GS, float NonTurboTime) {
    instance->bUseTurboTime = true;
    instance->bTurboEnabled = GS != 0;
    instance->GameSpeedInSeconds = GS != 0 ? 0 : NonTurboTime;
}

float GameStateManagerBehaviour::GetTimePerCard(bool overrideHeldCards) {
    const GameStateManagerBehaviour& manager = *instance;
    if (!overrideHeldCards) {
        if (DealingSystem::instance->GetHand(0).AreAllCardsHeld()) return 0;
        if (manager.bUseTurboTime) return manager.GameSpeedInSeconds;
    }
    return manager.TimePerCardSettings[static_cast<size_t>(manager.GameSpeed)];
}

void GameStateManagerBehaviour::SetAudioVolume(int AV) {
    instance->AudioVolume = AV;
    AudioManagerBehaviour::SetVolume(AV);
}

}  // namespace casino::poker
