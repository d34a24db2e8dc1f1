#include "poker/games/morecards/peskovel/PeskovelDealingSystem.h"

#include "engine/core/Fields.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/morecards/peskovel/PeskovelHand.h"

namespace casino::poker {

REGISTER_COMPONENT(PeskovelDealingSystem);

void PeskovelDealingSystem::Describe(engine::Fields& fields) {
    DealingSystem::Describe(fields);
    fields("pack", peelAnimation)("flyingCards", flyingCards);
    fields("dealClip", dealPeekActiveClip)("appearsClip", peekAppearsClip);
}

void PeskovelDealingSystem::OnEnable() {
    DealingSystem::OnEnable();
    Listen(On<PublicMessage::PeskovelTopAward>(), [this](float) {
        if (IsPeekOn()) shortLook = Start(DelayShowPeekCard());
    });
    // A deal, a new bet and the end of training all clear the win.
    Listen(On<Message::HideWinnings>(), [this](int) {
        shortLook.Stop();
        ClearPack();
    });
    Listen(On<Message::OnPaytableSet>(), [this](const Paytable&) { ClearPack(); });
}

bool PeskovelDealingSystem::IsPeekOn() { return BettingSystem::instance->EveryHandHasBonus(); }

void PeskovelDealingSystem::BeginDealing() {
    peekCard.reset();
    DealingSystem::BeginDealing();
    if (IsPeekOn()) AudioManagerBehaviour::instance->PlayClip(dealPeekActiveClip);
}

void PeskovelDealingSystem::OnDealEnded(bool isTopAward) {
    if (IsPeekOn() && !isTopAward) {
        peekCard = GetNextCard();
        AnimatePeekCard(*peekCard);
        AudioManagerBehaviour::instance->PlayClip(peekAppearsClip);
    }
    DealingSystem::OnDealEnded(isTopAward);
}

HoldWorth::Hold PeskovelDealingSystem::ChooseHold(const HoldWorth& worth) {
    return worth.Best(GetHand(0).GetCodes(), {.card = peekCard ? peekCard->ToEval() : NULL_CARD}).hold;
}

engine::Routine PeskovelDealingSystem::DelayShowPeekCard() {
    AnimatePeekCard(GetNextCard());
    co_await engine::Seconds(0.5f);
    peelAnimation->Reset();
}

void PeskovelDealingSystem::BeginDrawing() {
    // A card that is going to fly stays in sight until it does.
    if (peekCard && GetHand(0).AreAllCardsHeld()) peelAnimation->Reset();
    DealingSystem::BeginDrawing();
}

bool PeskovelDealingSystem::TakesPeekCard(const DealCardRequest& card) const {
    if (!peekCard) return false;
    int firstOpen = 0;
    while (firstOpen < cardsInHand && !ShouldDraw(card.Hand, firstOpen)) ++firstOpen;
    return card.Card == firstOpen;
}

void PeskovelDealingSystem::OnDrawCard(const DealCardRequest& R) {
    DealCardRequest request = R;
    if (TakesPeekCard(R)) request.SetSpecificCard(*peekCard);
    DealingSystem::OnDrawCard(request);
}

void PeskovelDealingSystem::AfterCard(const DealCardRequest& card) {
    if (!IsPeekOn() || !ShouldDraw(card.Hand, card.Card)) return;
    if (!TakesPeekCard(card)) {
        if (card.Hand == 0 && !peekCard) Start(FlyIn(card.Card));
    } else if (card.Hand == 0) {
        LockWhile(*this, FlyPeekCardIn(card.Card));
    } else {
        ShowPeekIndicator(card.Hand, card.Card);
    }
}

void PeskovelDealingSystem::ShowPeekIndicator(int iHand, int iCard) const {
    GetHand(iHand).Need<PeskovelHandInterface>().ShowPeekIndicator(iCard);
}

// The hand has its card already, and hides it until the flying one has landed.
engine::Routine PeskovelDealingSystem::FlyIn(int slot) {
    constexpr float flightSeconds = 0.4f, revealSeconds = 0.1f;
    engine::SceneObject& place = GetHand(0).GetInterface().GetCardSprite(slot).Object();
    const Card card = *GetHand(0).GetCard(slot);
    FlyingCard& flying = *flyingCards.at(slot);
    ++cardsInFlight;
    place.effect.alpha = 0;
    flying.Object().SetIndex(0);  // it leaves the pack below those that fly already
    const engine::Tween flight = flying.Fly(peelAnimation->Object(), place, flightSeconds);
    co_await engine::Seconds(revealSeconds);
    flying.SetCard(card, GetFrontSprite(card, 0));
    co_await flight;
    flying.RemoveCard();
    place.effect.alpha = 1;
    --cardsInFlight;
}

engine::Routine PeskovelDealingSystem::FlyPeekCardIn(int slot) {
    peelAnimation->Reset();
    co_await FlyIn(slot);
    ShowPeekIndicator(0, slot);
}

void PeskovelDealingSystem::PlayWinSound(int iHandIndex, HandResultType Result) {
    ResultSounds::PlayWinOrLossForHand(iHandIndex, Result);
}

}  // namespace casino::poker
