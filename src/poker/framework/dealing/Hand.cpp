#include "poker/framework/dealing/Hand.h"

#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "poker/cards/HandResults.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/dealing/DummyHand.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(Hand);
REGISTER_COMPONENT(DummyHand);

namespace {

bool IsState(GameStateType state) { return GameStateManagerBehaviour::GetState() == state; }

bool IsJoker(const Card& card) { return card.GetValue() == Card::Value::Joker; }

std::vector<Card> FirstCards(const Pack& pack, int count) {
    const std::span<const Card> first = pack.Peek(count);
    return {first.begin(), first.end()};
}

}  // namespace

void Hand::Describe(engine::Fields& fields) { fields("HandIndex", HandIndex); }

HandInterfaceBehaviour& Hand::GetInterface() const {
    if (!Interface) Interface = &Need<HandInterfaceBehaviour>();
    return *Interface;
}

// The cards.

void Hand::SetPack(std::shared_ptr<Pack> P) {
    MyPack = std::move(P);
    MyPack->Shuffle();
}

void Hand::SetJoker(bool hasJoker) {
    bool isMissing = hasJoker;
    for (std::optional<Card>& card : Cards)
        if (card && IsJoker(*card) && card->Replace) card->Replace = std::exchange(isMissing, false);
    std::erase_if(MyPack->Cards,
                  [&](const Card& card) { return IsJoker(card) && !std::exchange(isMissing, false); });
    if (!isMissing) return;
    MyPack->AddCard({Card::Value::Joker, Card::Suit::Spades});
    MyPack->Shuffle();
}

const Card* Hand::GetCard(int i) const {
    const std::optional<Card>& card = Cards.at(static_cast<size_t>(i));
    return card ? &*card : nullptr;
}

Card* Hand::GetCard(int i) { return const_cast<Card*>(std::as_const(*this).GetCard(i)); }

std::array<int, cardsInHand> Hand::GetCodes() const {
    std::array<int, cardsInHand> codes;
    std::ranges::transform(Cards, codes.begin(),
                           [](const auto& card) { return card ? card->ToEval() : NULL_CARD; });
    return codes;
}

int Hand::CountAces() const {
    return static_cast<int>(std::ranges::count_if(
        Cards, [](const auto& card) { return card && card->GetValue() == Card::Value::Ace; }));
}

int Hand::GetHighestAce() const {
    int suit = static_cast<int>(Card::Suit::Spades);
    while (suit >= 0 && GetHighestAcePos(suit) < 0) --suit;
    return suit;
}

int Hand::GetHighestAcePos(int suit) const {
    const auto found =
        std::ranges::find(Cards, std::optional(Card(Card::Value::Ace, static_cast<Card::Suit>(suit))));
    return found == Cards.end() ? -1 : static_cast<int>(found - Cards.begin());
}

void Hand::ReturnCard(int iCardIndex, bool bInvisible) {
    std::optional<Card>& card = Cards.at(static_cast<size_t>(iCardIndex));
    if (!card) return;
    if (!bInvisible) GetInterface().DestroyCardSprite(iCardIndex);
    GetActivePack().ReplaceCard(*card);
    card.reset();
}

Card Hand::PutCard(int iCardIndex, const std::optional<Card>& wanted, Face face) {
    ReturnCard(iCardIndex, face == Face::Unchanged);
    const auto slot = static_cast<size_t>(iCardIndex);
    const Card card = wanted ? GetActivePack().FindMatchingCard(*wanted) : GetActivePack().Deal();
    Cards[slot] = card;
    showsOtherCard[slot] = true;
    if (face == Face::Unchanged) return card;
    DrawFace(iCardIndex);
    if (face == Face::Up)
        GetInterface().ShowCardSprite(iCardIndex);
    else
        GetInterface().HideCardSprite(iCardIndex);
    return card;
}

void Hand::DrawFace(int iCardIndex) {
    const auto slot = static_cast<size_t>(iCardIndex);
    if (std::exchange(showsOtherCard[slot], false)) GetInterface().SetCardSprite(iCardIndex, *Cards[slot]);
}

Card Hand::Deal(int iCardIndex, bool bInstant, bool bDraw) {
    if (!bInstant) playDealCardSound(iCardIndex, false, bDraw);
    const Card card = PutCard(iCardIndex, std::nullopt, Face::Up);
    if (!bDraw && HandIndex == 0) Send<Message::DealMiniCard>(card);
    return card;
}

Card Hand::DealSpecific(int iCardIndex, const Card& C, bool bInstant, bool bDraw, bool skipSound) {
    if (!skipSound) playDealCardSound(iCardIndex, bInstant, bDraw);
    const Card card = PutCard(iCardIndex, C, Face::Up);
    if (!bDraw && HandIndex == 0) Send<Message::DealMiniCard>(card);
    return card;
}

void Hand::SilentDeal(int iCardIndex, const Card& C, bool bInvisible) {
    PutCard(iCardIndex, C, bInvisible ? Face::Unchanged : Face::Down);
}

bool Hand::CanDraw(int iCardIndex) const {
    if (iCardIndex >= cardsInHand) return false;
    const Card* card = GetCard(iCardIndex);
    return !card || !card->IsHeld();
}

void Hand::Draw(int iCardIndex, bool bInstant) {
    if (CanDraw(iCardIndex)) Deal(iCardIndex, bInstant, true);
}

void Hand::MatchCard(int iCardIndex, const Card& C, bool RF) {
    if (RF || !GetCard(iCardIndex)) PutCard(iCardIndex, C, Face::Down);
    DrawFace(iCardIndex);
    GetInterface().ShowCardSprite(iCardIndex);
    GetInterface().ShowHeldIndicators(iCardIndex);
    GetCard(iCardIndex)->Hold();
}

void Hand::ReplaceCardsInPack(bool bInvisible) {
    for (int slot = 0; slot < cardsInHand; ++slot) ReturnCard(slot, bInvisible);
}

void Hand::ReplaceAllCardsAndShuffle() {
    if (!MyPack) return;
    ReplaceCardsInPack();
    GetActivePack().Restore();
    GetActivePack().Shuffle();
}

void Hand::ReplaceAllUnheldCardsAndShuffle() {
    for (int slot = 0; slot < cardsInHand; ++slot)
        if (CanDraw(slot)) ReturnCard(slot, false);
    GetActivePack().Shuffle();
}

void Hand::PeekDeal() const {
    Send<PublicMessage::PeekDealReceived>(FirstCards(GetActivePack(), cardsInHand));
}
void Hand::PeekDraw(int count) const {
    Send<PublicMessage::PeekDrawReceived>(FirstCards(GetActivePack(), count));
}

void Hand::playDealCardSound(int iCardIndex, bool, bool) {
    if (DealingSystem::instance->IsDrawJammed()) return;
    if (!GameStateManagerBehaviour::IsTurboSpeed() || (HandIndex == 0 && iCardIndex == cardsInHand - 1))
        AudioManagerBehaviour::PlayDealCardSound();
}

// The holds.

void Hand::Click(int i) {
    if (!GetCard(i) || DealingSystem::instance->tapLocks.IsLocked()) return;
    AudioManagerBehaviour::PlayCardClick();
    ToggleHold(i);
    if (PlayScreenInterfaceBehaviour::instance) PlayScreenInterfaceBehaviour::instance->CardClicked();
}

void Hand::ToggleHold(int i) {
    Card* card = GetCard(i);
    GetInterface().HideHandIndicator();
    if (GetInterface().ToggleHold(i, *card))
        card->Hold();
    else
        card->Unhold();
}

void Hand::ShowCard(int iCardIndex) {
    Card* card = GetCard(iCardIndex);
    if (!card) return;
    card->Hold();
    DrawFace(iCardIndex);
    GetInterface().ShowCard(iCardIndex);
}

void Hand::HideCard(int iCardIndex) {
    if (Card* card = GetCard(iCardIndex)) card->Unhold();
    GetInterface().HideCard(iCardIndex);
}

void Hand::ShowAllCards() {
    for (int slot = 0; slot < cardsInHand; ++slot) {
        if (!GetCard(slot)) continue;
        DrawFace(slot);
        GetInterface().ShowCard(slot);
    }
}

void Hand::HideAllUnheldCards() {
    for (int slot = 0; slot < cardsInHand; ++slot) {
        if (!CanDraw(slot)) continue;
        GetInterface().HideCardSprite(slot);
        GetInterface().ShowCardButton(slot);
    }
}

std::array<bool, cardsInHand> Hand::GetCardsHeld() const {
    std::array<bool, cardsInHand> held;
    std::ranges::transform(Cards, held.begin(), [](const auto& card) { return card && card->IsHeld(); });
    return held;
}

int Hand::CountHeld() const { return static_cast<int>(std::ranges::count(GetCardsHeld(), true)); }
StopLightScenario Hand::GetStopLightScenario() const { return {GetCodes(), GetCardsHeld()}; }

// The result.

bool Hand::AreDeucesWild() const { return BettingSystem::instance->doesUseWildcards(); }
WildSet Hand::GetWildcards() const { return AreDeucesWild() ? deucesWild : jokerWild; }

bool Hand::HasDealBet() const {
    return GameStateManagerBehaviour::GetWinOnDeal() &&
           BettingSystem::instance->GetCurrentDealBet(HandIndex) > 0;
}

void Hand::EvaluateMe(int ind) {
    if (ind != HandIndex || !Cards.back()) return;
    const std::array<int, cardsInHand> codes = GetCodes();
    CurrentHand.Cards.assign(codes.begin(), codes.end());
    CurrentHand.Wildcards = GetWildcards();
    CurrentHand.Callback = [this](HandResultType result) { ReceiveEvaluation(result); };
    CurrentHand.iHandIndex = HandIndex;
    if (IsState(GameStateType::Dealing) && HasDealBet())
        Send<Message::EvaluateThisHand_Deal>(CurrentHand);
    else
        Send<Message::EvaluateThisHand>(CurrentHand);
}

bool Hand::EvaluateSpecific(HandResultType Paycat) const {
    const std::array<int, cardsInHand> codes = GetCodes();
    HandResultType answer = HandResultType::Nothing;
    Send<Message::EvaluateSpecificPaycat>(
        {{{codes.begin(), codes.end()}, noWilds, [&](HandResultType result) { answer = result; }, HandIndex},
         Paycat});
    return answer == Paycat;
}

void Hand::ReceiveEvaluation(HandResultType rResult) {
    const bool isDealing = IsState(GameStateType::Dealing), isDrawing = IsState(GameStateType::Drawing);
    if (HandIndex == 0) DealingSystem::instance->SetRoyalFlushesDealt(isDealing && IsNaturalRoyal(rResult));
    if (isDrawing) Send<PublicMessage::AltFinalEvaluationReceived>(rResult);
    if (isDealing) Send<PublicMessage::AltDealEvaluationReceived>(rResult);

    Winnings = 0;
    Result = rResult;
    PlayResultSound(rResult);
    if (rResult == HandResultType::Nothing) {
        GetInterface().ShowNoWinnings();
    } else {
        GetInterface().ShowStandardEvaluation(rResult);
        if (isDrawing || (!isDealing && IsNaturalRoyal(rResult)))
            ReceiveFinalResult(rResult);
        else
            ReceiveDealtResult(rResult);
    }

    if (isDrawing) Send<PublicMessage::FinalEvaluationReceived>(rResult);
    if (isDealing) Send<PublicMessage::DealEvaluationReceived>(rResult);
}

void Hand::PlayResultSound(HandResultType result) {
    DealingSystem& dealer = *DealingSystem::instance;
    const bool isDrawing = IsState(GameStateType::Drawing), areAllHeld = AreAllCardsHeld();
    const bool maySound = isDrawing && dealer.CanWePlayWinSounds();
    if (result == HandResultType::Nothing) {
        if (maySound && (!areAllHeld || HandIndex == 0) && GetStake() > 0)
            dealer.PlayWinSound(HandIndex, result);
    } else if (areAllHeld) {
        if (IsState(GameStateType::Dealing))
            dealer.PlayDealWinSound(0, result);
        else if (HandIndex == 0)
            dealer.PlayWinSound(0, result);
    } else if (maySound) {
        dealer.PlayWinSound(HandIndex, result);
    } else if (!isDrawing && result != HandResultType::RoyalFlush) {
        dealer.PlayDealWinSound(HandIndex, result);
    }
}

void Hand::ReceiveDealtResult(HandResultType result) {
    if (HasDealBet())
        DealWinnings = GameStateManagerBehaviour::CollectDealWinnings(
            result, BettingSystem::instance->GetCurrentDealBet(HandIndex));
    const int shown = HasDealBet() ? DealWinnings : PayFor(result);
    if (shown > 0) GetInterface().ShowProspectiveEvaluation(shown);
}

void Hand::ReceiveFinalResult(HandResultType result) {
    Winnings = WinFor(result);
    GetInterface().ShowFinalEvaluation(result);
}

// The win.

void Hand::SetHandMultiplier(int iMult) {
    Multiplier = iMult;
    if (iMult > 1 && GetWinMultiplier() != iMult)
        engine::log::Error(
            "Hand {} gets the multiplier {}, but its wins do not: "
            "the betting model lacks permitsMultipliers",
            HandIndex, iMult);
}

int Hand::GetStake() const { return BettingSystem::instance->GetCurrentBet(HandIndex); }
int Hand::GetWinMultiplier() const {
    return BettingSystem::instance->bPermitPerHandMultipliers ? Multiplier : 1;
}

int Hand::PayFor(HandResultType result) const {
    return GameStateManagerBehaviour::CollectWinnings(result, GetStake(), HandIndex, true);
}

int Hand::WinFor(HandResultType result) const {
    return engine::ToMoney(int64_t{PayFor(result)} * GetWinMultiplier());
}

void Hand::ShowWinnings(HandResultType result, bool bIgnoreDealWinnings) {
    GetInterface().ShowWinnings(result, Winnings + (bIgnoreDealWinnings ? 0 : DealWinnings));
}

void Hand::PayAgain() {
    if (Winnings == 0) return;
    Winnings = WinFor(Result);
    ShowWinnings(Result, true);
}

void Hand::TakeTopAward(HandResultType result) {
    Result = result;
    Winnings = WinFor(result);
    ShowWinnings(result, true);
}

void Hand::HandleTopAward() {
    DealingSystem& dealer = *DealingSystem::instance;
    dealer.SetRoyalFlushesDealt(true);
    for (int index = 0, count = dealer.GetHandsBet(); index < count; ++index)
        dealer.GetHand(index).GetInterface().ShowFinalEvaluation(TopResult);
    if (GameStateManagerBehaviour::GetWinOnDeal()) ReceiveDealtResult(Result);
}

void Hand::SetHandBet(int iBet) { GetInterface().SetCurrentBet(iBet); }
void Hand::SetHandBet(int iLine, int iBet) { GetInterface().SetCurrentBet(iLine, iBet); }
void Hand::SetHandBetOnDeal(int iBet) { GetInterface().SetCurrentBetOnDeal(iBet); }

}  // namespace casino::poker
