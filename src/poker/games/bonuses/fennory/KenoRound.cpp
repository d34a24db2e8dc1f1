#include "poker/games/bonuses/fennory/KenoRound.h"

#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/games/bonuses/fennory/KenoManager.h"

namespace casino::poker {

REGISTER_COMPONENT(KenoDealingSystem);
REGISTER_COMPONENT(KenoSplitBetBettingSystem);
REGISTER_COMPONENT(KenoPlayInterfaceBehaviour);

void KenoDealingSystem::OnStart() {
    DealingSystem::OnStart();
    Listen(GameStateController::instance->OnChange, [this](GameStateType next) {
        if (next == GameStateType::CollectWinnings && KenoManager::KenoBet() > 0)
            GameStateController::instance->LockWhile(*this, FinishKeno());
    });
}

void KenoDealingSystem::BeginDealing() {
    SetHandMultiplier(1);
    DealingSystem::BeginDealing();
}

void KenoDealingSystem::OnDealEnded(bool isTopAward) {
    if (!isTopAward && KenoManager::KenoBet() > 0)
        drawButtonLocks.TakeWhile(*this, KenoManager::instance->DrawPart());
    DealingSystem::OnDealEnded(isTopAward);
}

void KenoDealingSystem::HandIsUnbeatable() {
    if (KenoManager::KenoBet() == 0) return DealingSystem::HandIsUnbeatable();
    SkipDrawing();
    Start(SpreadRoyal());
}

// With a keno bet, the multiplier is still to come.
bool KenoDealingSystem::ShouldAddCashOnRF() const { return KenoManager::KenoBet() == 0; }

engine::Routine KenoDealingSystem::SpreadRoyal() {
    SetStatePause();
    co_await engine::Seconds(topAwardPause);
    co_await KenoManager::instance->DrawPart();
    for (int slot = 0; slot < cardsInHand; ++slot) {
        MatchOtherHands(slot, *GetHand(0).GetCard(slot));
        co_await engine::Seconds(GameStateManagerBehaviour::GetTimePerCard(true));
    }
    DealingSystem::HandIsUnbeatable();
}

engine::Routine KenoDealingSystem::FinishKeno() {
    co_await KenoManager::instance->DrawPart();
    KenoManager::instance->Pay();
    if (GetRoyalFlushesDealt()) GameStateManagerBehaviour::Ledger().PayOut();
}

BetLadder KenoSplitBetBettingSystem::Ladder() const {
    BetLadder ladder = SplitBetBettingSystem::Ladder();
    ladder.fixedBonuses = KenoManager::instance->Config().Bets();
    ladder.fixedBonusGoes = BetLadder::Fixed::ByOwnButtons;
    ladder.whenFull = BetLadder::WhenFull::StartAgain;
    ladder.betAllHandsRestart = BetLadder::Start::AllHands;
    return ladder;
}

void KenoPlayInterfaceBehaviour::OnEnable() {
    PlayScreenInterfaceBehaviour::OnEnable();
    Listen(KenoManager::OnChanged, &KenoPlayInterfaceBehaviour::FollowBoard);
}

void KenoPlayInterfaceBehaviour::FollowBoard() {
    if (GameStateManagerBehaviour::GetState() != GameStateType::WaitingForDeal) return;
    SetUsable(buttonMoreGames, !KenoManager::instance->IsBoardOpen());
    Send<Message::TestBetButtons>();
}

void KenoPlayInterfaceBehaviour::SetDealButtonEnabled() {
    PlayScreenInterfaceBehaviour::SetDealButtonEnabled();
    const KenoManager& keno = *KenoManager::instance;
    if (keno.IsBoardOpen() && !keno.HasEnoughMarks()) SetUsable(buttonDeal, false);
}

void KenoPlayInterfaceBehaviour::Deal() {
    if (GameStateManagerBehaviour::GetState() != GameStateType::WaitingForDeal) return;
    KenoManager& keno = *KenoManager::instance;
    keno.SetBoardOpen(KenoManager::KenoBet() > 0 && !keno.HasEnoughMarks());
    if (keno.IsBoardOpen())
        AudioManagerBehaviour::PlayButtonClick();
    else
        PlayScreenInterfaceBehaviour::Deal();
}

}  // namespace casino::poker
