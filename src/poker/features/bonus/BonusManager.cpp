#include "poker/features/bonus/BonusManager.h"

#include <algorithm>

#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(BonusManager);

void BonusManager::OnEnable() {
    ListenTo<PublicMessage::EvaluationsBegin>(&BonusManager::onEvaluationsBegin);
    ListenTo<PublicMessage::AltFinalEvaluationReceived>(&BonusManager::onFinalEvaluationReceived);
    ListenTo<PublicMessage::AltDealEvaluationReceived>(&BonusManager::onDealEvaluationReceived);
}

void BonusManager::onDealEvaluationReceived(HandResultType result) {
    DealtBonus = BettingSystem::instance->GetCurrentBet(0) == bonusStake && IsFourOfAKind(result);
    BJ_DealtBonus = IsTopBJ(result);
}

void BonusManager::onEvaluationsBegin() {
    ResultIndex = 0;
    HandResults.assign(BettingSystem::instance->GetNumberOfHandsAvailable(), HandResultType::Nothing);
}

void BonusManager::onFinalEvaluationReceived(HandResultType result) {
    if (ResultIndex < std::ssize(HandResults)) HandResults[ResultIndex++] = result;
}

bool BonusManager::IsDrawBonus(int iHand) const {
    return BettingSystem::instance->GetCurrentBetIncludingBonus(iHand) == bonusStake &&
           iHand < std::ssize(HandResults) && IsFourOfAKind(HandResults[iHand]);
}

bool BonusManager::IsActiveBonus() const {
    for (int hand = 0; hand < std::ssize(HandResults); ++hand)
        if (BettingSystem::instance->GetCurrentBet(hand) == bonusStake && IsFourOfAKindSpecific(hand))
            return true;
    return false;
}

bool BonusManager::IsActiveBJBonus() const { return std::ranges::any_of(HandResults, IsBlackJack); }

bool BonusManager::IsFourOfAKind(HandResultType Result) {
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    return paytable && IsFourOfAKind(Result, paytable->GetGameType());
}

bool BonusManager::IsFourOfAKindSpecific(int i) {
    const Hand& hand = DealingSystem::instance->GetHand(i);
    return hand.GetCards().back() && hand.EvaluateSpecific(HandResultType::FourOfAKind);
}

HandResultType BonusManager::GetSpecificPaycat(int HandIndex) {
    using enum HandResultType;
    for (const HandResultType result : {FourOfAKind_AceKicker, FourOfAKind_234Kicker, FourOfAKind_Aces,
                                        FourOfAKind_234, FourOfAKind_5ThruK})
        if (DealingSystem::instance->GetHand(HandIndex).EvaluateSpecific(result)) return result;
    return Nothing;
}

bool BonusManager::IsBonusedPaycat(HandResultType eval, bool isDw) {
    using enum HandResultType;
    if (eval == FourOfAKind) return !isDw;
    return eval == FourW || eval == FiveK_1Deuce || eval == FourOfAKind_Natural ||
           IsFourOfAKind(eval, GameType::Jacks);
}

}  // namespace casino::poker
