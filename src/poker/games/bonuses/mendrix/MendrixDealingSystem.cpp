#include "poker/games/bonuses/mendrix/MendrixDealingSystem.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/games/bonuses/mendrix/MendrixRules.h"

namespace casino::poker {

REGISTER_COMPONENT(MendrixDealingSystem);

namespace {

constexpr int royalsToEnlarge = 3;

// The final result of a hand whose draw has come as far as that slot.
HandResultType ComingResult(const Hand& hand, int drawnSlot) {
    std::array<int, cardsInHand> codes = hand.GetCodes();
    auto coming = hand.GetActivePack().Peek(cardsInHand).begin();
    for (int slot = drawnSlot + 1; slot < cardsInHand; ++slot)
        if (hand.CanDraw(slot)) codes[slot] = (coming++)->ToEval();
    return EvalManagerBehaviour::instance->FindResult(
        codes, hand.GetWildcards(), *GameStateManagerBehaviour::GetActivePaytable(), PaytableType::Standard);
}

}  // namespace

void MendrixDealingSystem::Describe(engine::Fields& fields) {
    DealingSystem::Describe(fields);
    fields("roundOne", roundOne)("roundTwo", roundTwo)("knights", knights)("cheeringClip", cheeringClip);
}

void MendrixDealingSystem::OnEnable() {
    DealingSystem::OnEnable();
    ListenTo<Message::RollUpFinished>(&MendrixDealingSystem::StopCheering);
}

// The deal.

void MendrixDealingSystem::OnDealEnded(bool isTopAward) {
    if (!isTopAward && BettingSystem::instance->EveryHandHasBonus()) SetUpBonusRound();
    DealingSystem::OnDealEnded(isTopAward);
}

void MendrixDealingSystem::SetUpBonusRound() {
    std::vector<Card> dealt;
    for (const auto& card : GetHand(0).GetCards()) dealt.push_back(*card);
    chosenSuit = ChooseRoyalSuit(dealt, GetHand(0).AreDeucesWild());
    if (!chosenSuit) return;
    roundOne->Begin(*chosenSuit);
    roundTwo->Begin(*chosenSuit);
    isRoundTwo = false;
    dealtRoyals = roundOne->MostRoyalsHeld();
    knights->PlayRFCardsDealtSound(dealtRoyals);
    knights->PlayKnightAnimation(dealtRoyals);
}

void MendrixDealingSystem::RoyalFlushDealt(HandResultType HandResult) {
    DealingSystem::RoyalFlushDealt(HandResult);
    ResultSounds::PlayAllHeld();
}

// The two rounds.

void MendrixDealingSystem::OnMainHandsDrawn() {
    if (chosenSuit) LockWhile(*this, BeginRoundOne());
}

void MendrixDealingSystem::OnBatchDrawn() {
    LockWhile(*this, std::exchange(isRoundTwo, true) ? EndRoundTwo() : BeginRoundTwo());
}

engine::Routine MendrixDealingSystem::BeginRoundOne() {
    if (GetHand(0).AreAllCardsHeld()) co_await engine::Seconds(0.2f);
    while (ResultSounds::IsAllHeldPlaying()) co_await engine::NextFrame();
    if (dealtRoyals < royalsToEnlarge) co_return;
    FadeMainHands(false);
    co_await roundOne->Enlarge(true);
}

engine::Routine MendrixDealingSystem::BeginRoundTwo() {
    const bool wasEnlarged = roundOne->IsEnlarged();
    if (wasEnlarged) {
        co_await engine::Seconds(0.3f);
        co_await roundOne->Enlarge(false);
    }
    const int carried = roundTwo->CarryOverFrom(*roundOne);
    knights->PlayKnightAnimation(dealtRoyals + carried);
    if (carried > 0) co_await engine::Seconds(0.6f);
    if (roundTwo->MostRoyalsHeld() < royalsToEnlarge) co_return;
    if (!wasEnlarged) FadeMainHands(false);
    co_await roundTwo->Enlarge(true);
}

engine::Routine MendrixDealingSystem::EndRoundTwo() {
    if (!roundTwo->IsEnlarged()) co_return;
    co_await engine::Seconds(1);
    FadeMainHands(true);
    co_await roundTwo->Enlarge(false);
}

void MendrixDealingSystem::FadeMainHands(bool fadeIn) {
    for (const auto& hand : Hands) {
        engine::FadeTo(hand->Object(), fadeIn ? 1 : 0.2f, 0.8f);
        if (hand->GetResult() == HandResultType::Nothing) continue;
        if (fadeIn)
            hand->ShowWinnings(hand->GetResult());
        else
            hand->GetInterface().HideHandIndicator();
    }
}

bool MendrixDealingSystem::ShouldDraw(int iHand, int iCard) const {
    return iHand >= std::ssize(Hands) || DealingSystem::ShouldDraw(iHand, iCard);
}

// In round two, the knights greet only a hand that is on its way to the royal flush.
void MendrixDealingSystem::AfterCard(const DealCardRequest& card) {
    if (card.Hand < std::ssize(Hands)) return;
    const Hand& hand = GetHand(card.Hand);
    const auto isFound = [&](int slot) {
        return hand.CanDraw(slot) && IsRoyalOf(*chosenSuit, *hand.GetCard(slot));
    };
    if (!isFound(card.Card) || (isRoundTwo && !IsAnyRoyalFlush(ComingResult(hand, card.Card)))) return;
    int royals = dealtRoyals;
    for (int slot = 0; slot <= card.Card; ++slot) royals += isFound(slot);
    knights->PlayRFCardsDealtSound(royals);
}

// The total.

void MendrixDealingSystem::TotalWinnings() {
    knights->ResetKnights();
    roundOne->FlashWins();
    roundTwo->FlashWins();
    if (MayRollUp() && (roundOne->HasRoyalFlush() || roundTwo->HasRoyalFlush()))
        cheering = engine::TheSounds().Play(cheeringClip, {.loop = true, .replaces = cheering});
    DealingSystem::TotalWinnings();
}

void MendrixDealingSystem::StopCheering() { engine::TheSounds().Stop(cheering); }

void MendrixDealingSystem::PlayWinSound(int iHandIndex, HandResultType Result) {
    if (ResultSounds::PlayIfAllHeld(GetHand(iHandIndex), Result)) return;
    if (!GameStateManagerBehaviour::IsFastestSpeed())
        ResultSounds::PlayWinSoundFromResult(Result);
    else if (Result == HandResultType::Nothing)
        ResultSounds::PlayLooseSound();
}

// The next game.

void MendrixDealingSystem::ResetBonusRound() {
    if (!std::exchange(chosenSuit, std::nullopt)) return;
    roundOne->End();
    roundTwo->End();
}

void MendrixDealingSystem::BeginDealing() {
    ResetBonusRound();
    DealingSystem::BeginDealing();
}

void MendrixDealingSystem::HideAllCards() {
    ResetBonusRound();
    DealingSystem::HideAllCards();
}

void MendrixDealingSystem::OnPaytableSet(const Paytable& paytable) {
    ResetBonusRound();
    DealingSystem::OnPaytableSet(paytable);
}

}  // namespace casino::poker
