#include "poker/games/pastrel/pslwheel/PSLWheelDealer.h"

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/guides/HandGuidesInterfaceBehaviour.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLWheelDealer);

void PSLWheelDealer::Describe(engine::Fields& fields) {
    DealingSystem::Describe(fields);
    fields("bonusCard", bonusCard)("bonusBox", bonusBox)("wheel", wheel);
}

void PSLWheelDealer::OnEnable() {
    DealingSystem::OnEnable();
    Listen(GameStateController::instance->OnChange, &PSLWheelDealer::OnGameStateChange);
}

void PSLWheelDealer::BeginDealing() {
    const auto forced = forcedAward.Take();
    award = {};
    if (BettingSystem::instance->EveryHandHasBonus())
        award = forced
                    ? *forced
                    : PSLWheelBonusLogic::For(*GameStateManagerBehaviour::GetActivePaytable()).RollForPSL();
    CardIndex.reset();
    if (award != PSLWheelBonusLogic::Award{}) CardIndex = engine::TheRandom().Range(0, cardsInHand);
    DealingSystem::BeginDealing();
}

void PSLWheelDealer::AfterCard(const DealCardRequest& card) {
    if (IsDealing() && card.Card == CardIndex) LockWhile(*this, PlayBonusCard(card.Card));
}

engine::Routine PSLWheelDealer::PlayBonusCard(int slot) {
    co_await bonusCard->Reveal(award, GetHand(0).GetInterface().GetCardSprite(slot).Object(), bonusBox);
    SetHandMultiplier(award.Multiplier);
}

void PSLWheelDealer::OnDealEnded(bool isTopAward) {
    HandGuidesInterfaceBehaviour::instance->SetMultiplier(award.Multiplier);
    DealingSystem::OnDealEnded(isTopAward);
}

void PSLWheelDealer::OnGameStateChange(GameStateType next) {
    if (next == GameStateType::CollectWinnings) {
        if (award.WheelWin > 0) GameStateController::instance->LockWhile(*this, PlayWheel());
        if (award.Multiplier > 1) bonusBox->SetLastGame();
    } else if (next == GameStateType::WaitingForDeal && award.Multiplier > 1) {
        HandGuidesInterfaceBehaviour::instance->SetMultiplier(1);
        SetHandMultiplier(1);
        bonusBox->Dim();
    }
}

engine::Routine PSLWheelDealer::PlayWheel() {
    co_await wheel->ShowWheel(award.WheelWin);
    GameStateManagerBehaviour::Ledger().AddFeatureWin(award.WheelWin);
    CindrelWinDisplay::instance->PrepareToRollUp(award.WheelWin, false);
    bonusBox->SetWheelWin(award.WheelWin);
    bonusBox->SetLastGame();
}

}  // namespace casino::poker
