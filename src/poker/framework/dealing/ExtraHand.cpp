#include "poker/framework/dealing/ExtraHand.h"

#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(ExtraHand);

void ExtraHand::PutInPlay(int newStake, const Paytable* newPaytable) {
    TakeOutOfPlay();
    isInPlay = awaitsDraw = true;
    stake = newStake;
    paytable = newPaytable;
    Object().alpha = 1;
    ReplaceAllCardsAndShuffle();
    SetJoker(GetPaytable().GetGameType() == GameType::JokerPoker);
}

void ExtraHand::TakeOutOfPlay() {
    Object().alpha = manner.idleAlpha;
    if (!std::exchange(isInPlay, false)) return;
    awaitsDraw = false;
    stake = Winnings = 0;
    Multiplier = 1;
    Result = HandResultType::Nothing;
    ReplaceCardsInPack();
    GetInterface().HideAllHeldIndicators();
    GetInterface().HideHandIndicator();
}

std::string ExtraHand::GetFace(const Card& card) const {
    const bool isWild = card.GetValue() == Card::Value::Two && AreDeucesWild();
    return manner.faces + GetSpriteName(card.GetValue(), card.GetSuit(), isWild);
}

const Paytable& ExtraHand::GetPaytable() const {
    return paytable ? *paytable : *GameStateManagerBehaviour::GetActivePaytable();
}

int ExtraHand::PayFor(HandResultType result) const {
    return GetPaytable().CalculateWinnings(result, stake, PaytableType::Standard);
}

void ExtraHand::EvaluateMe(int) {
    ReceiveEvaluation(EvalManagerBehaviour::instance->FindResult(GetCodes(), GetWildcards(), GetPaytable(),
                                                                 PaytableType::Standard));
}

bool ExtraHand::AreDeucesWild() const { return poker::AreDeucesWild(GetPaytable().GetGameType()); }

// An extra hand's result is final in any state of the round, but the table is told of it only in the draw.
void ExtraHand::ReceiveEvaluation(HandResultType result) {
    if (GameStateManagerBehaviour::GetState() == GameStateType::Drawing) {
        Hand::ReceiveEvaluation(result);
    } else {
        Result = result;
        PlayResultSound(result);
        if (result == HandResultType::Nothing) {
            GetInterface().ShowNoWinnings();
        } else {
            GetInterface().ShowStandardEvaluation(result);
            ReceiveFinalResult(result);
        }
    }
    OnResult.Raise(result);
}

void ExtraHand::TakeTopAward(HandResultType result) {
    awaitsDraw = false;
    Hand::TakeTopAward(result);
    OnResult.Raise(result);
}

void ExtraHand::PlayResultSound(HandResultType result) {
    DealingSystem& dealer = *DealingSystem::instance;
    if (dealer.CanWePlayWinSounds()) dealer.PlayWinSound(HandIndex, result);
}

}  // namespace casino::poker
