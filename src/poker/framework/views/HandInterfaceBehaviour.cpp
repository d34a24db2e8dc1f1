#include "poker/framework/views/HandInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "poker/cards/HandResults.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/views/JokerGame.h"
#include "poker/framework/views/WinningCards.h"

namespace casino::poker {

REGISTER_COMPONENT(HandInterfaceBehaviour);

namespace {

constexpr float heldCardLift = 8;

bool AreHoldsStillOpen() {
    const GameStateType state = GameStateManagerBehaviour::GetState();
    return state == GameStateType::Dealing || state == GameStateType::WaitingForDraw;
}

}  // namespace

void HandInterfaceBehaviour::Describe(engine::Fields& fields) {
    SwipeableObject::Describe(fields);
    fields("cardSprites", cardSprites)("cardButtons", cardButtons)("heldIndicators", heldIndicators);
    fields("winIndicatorLabel", winIndicatorLabel);
    fields("handIndicatorLabel", handIndicatorLabel)("winText", winText);
    fields("handIndicatorObject", handIndicatorObject)("dealHandIndicatorObject", dealHandIndicatorObject);
}

void HandInterfaceBehaviour::OnEnable() {
    SwipeableObject::OnEnable();
    Listen(On<Message::HideAllHeldIndicators>(), [this](float) { HideAllHeldIndicators(); });
    Listen(On<Message::UpdatePayTable>(), &HandInterfaceBehaviour::UpdatePayTable);
}

void HandInterfaceBehaviour::StartBase() {
    // A hand on a hidden panel is given its cards when the panel appears, before its view has started.
    if (const Hand* hand = Get<Hand>(); !hand || hand->CountHeld() == 0) HideAllHeldIndicators();
    HideHandIndicator();
}

Hand& HandInterfaceBehaviour::GetHand() const { return Need<Hand>(); }
int HandInterfaceBehaviour::GetHandIndex() const { return GetHand().HandIndex; }

void HandInterfaceBehaviour::SetCardSprite(int iCardIndex, const Card& card) {
    GetCardSprite(iCardIndex).SetCard(card, DealingSystem::instance->GetFrontSprite(card, GetHandIndex()));
}

void HandInterfaceBehaviour::ShowCardSprite(int iCardIndex) { GetCardSprite(iCardIndex).SetFaceUp(true); }
void HandInterfaceBehaviour::HideCardSprite(int iCardIndex) { GetCardSprite(iCardIndex).SetFaceUp(false); }
void HandInterfaceBehaviour::DestroyCardSprite(int iCardIndex) { GetCardSprite(iCardIndex).RemoveCard(); }

void HandInterfaceBehaviour::HideCard(int iCardIndex) {
    HideCardSprite(iCardIndex);
    HideHeldIndicators(iCardIndex);
}

void HandInterfaceBehaviour::HideAllCards() {
    for (int i = 0; i < std::ssize(cardSprites); ++i) {
        // A mark over a back would say that something is held.
        HideCard(i);
        ShowCardButton(i);
    }
}

engine::Button* HandInterfaceBehaviour::GetCardButton(int cardIndex) const {
    return cardIndex >= 0 && cardIndex < std::ssize(cardButtons) ? cardButtons[cardIndex].Get() : nullptr;
}

void HandInterfaceBehaviour::SetCardButtonShown(int iCardIndex, bool shown) {
    GetCardSprite(iCardIndex).SetBackShown(shown);
    if (engine::Button* button = GetCardButton(iCardIndex)) button->Object().SetActive(shown);
}

bool HandInterfaceBehaviour::AreBacksShowing() const {
    return std::ranges::any_of(cardSprites, [](const auto& card) { return !card->IsBackShown(); });
}

void HandInterfaceBehaviour::OnFrame() { AllowHolds(); }

void HandInterfaceBehaviour::SetPaused(bool paused) {
    isPaused = paused;
    AllowHolds();
}

bool HandInterfaceBehaviour::CanHold() const {
    return !isPaused && GameStateManagerBehaviour::GetState() == GameStateType::WaitingForDraw &&
           !DealingSystem::instance->tapLocks.IsLocked();
}

// Sets the flag of each button's object, since the button's own flag is used for the bet and by the games.
void HandInterfaceBehaviour::AllowHolds() {
    if (cardButtons.empty()) return;
    const bool canHold = CanHold();
    for (const auto& button : cardButtons) button->Object().isInteractable = canHold;
}

void HandInterfaceBehaviour::Click(int i) {
    // Another finger may have pressed draw earlier in this frame.
    if (CanHold()) DealingSystem::instance->GetHand(0).Click(i);
}

bool HandInterfaceBehaviour::ToggleHold(int iCardIndex, const Card& card) {
    const bool isHeld = !heldIndicators.at(iCardIndex)->IsSwitchedOn();
    SetHeldIndicator(iCardIndex, isHeld);
    if (isHeld)
        DealingSystem::instance->ShowOtherHands(iCardIndex, card);
    else
        DealingSystem::instance->HideOtherHands(iCardIndex);
    return isHeld;
}

void HandInterfaceBehaviour::SetHeldIndicator(int iCardIndex, bool shown) {
    if (iCardIndex >= std::ssize(heldIndicators) || heldIndicators[iCardIndex]->IsSwitchedOn() == shown)
        return;
    heldIndicators[iCardIndex]->SetActive(shown);
    CardPicture& card = GetCardSprite(iCardIndex);
    engine::Animate(card, engine::TweenProperty::Position, 0.12f, [&card, shown]() -> engine::TweenApply {
        return [&card, from = card.Object().effect.shift.y, shown](float part) {
            card.Object().effect.shift.y = engine::Lerp(from, shown ? -heldCardLift : 0, part);
        };
    }).Ease(engine::Ease::OutQuad);
}

void HandInterfaceBehaviour::ShowAllHeldIndicators() {
    if (GetHandIndex() != 0) return;
    for (int i = 0; i < std::ssize(heldIndicators); ++i) SetHeldIndicator(i, true);
}

void HandInterfaceBehaviour::HideAllHeldIndicators() {
    for (int i = 0; i < std::ssize(heldIndicators); ++i) SetHeldIndicator(i, false);
}

std::string_view HandInterfaceBehaviour::SetHandIndicatorLabel(HandResultType result) const {
    const HandResult* row = FindHandResult(result);
    if (!row) return {};
    // The labels of the two royal flushes speak of deuces.
    return row->nameWithJoker != row->name && IsJokerGame() ? row->nameWithJoker : row->label;
}

void HandInterfaceBehaviour::ShowHandIndicator() {
    if (handIndicatorObject) handIndicatorObject->SetActive(true);
}

void HandInterfaceBehaviour::HideHandIndicator() {
    if (handIndicatorObject) handIndicatorObject->SetActive(false);
    if (dealHandIndicatorObject) dealHandIndicatorObject->SetActive(false);
    ClearLights();
    Send<PublicMessage::HideWinIndicators>(GetHandIndex());
}

void HandInterfaceBehaviour::BaseShowStandardEvaluation(HandResultType result) {
    LightWinningCards(result);
    if (!handIndicatorLabel) return;
    ShowHandIndicator();
    handIndicatorLabel->SetText(SetHandIndicatorLabel(result));
    // The amount follows where there is one; the last round's must not stay.
    if (winIndicatorLabel) winIndicatorLabel->SetText("");
}

void HandInterfaceBehaviour::BaseShowProspectiveEvaluation(int pretendWinnings) {
    if (!winIndicatorLabel) return;
    winIndicatorLabel->SetText(WinText(pretendWinnings, GetMultiplier(), winText));
    winIndicatorLabel->Object().SetActive(true);
    if (!dealHandIndicatorObject || BettingSystem::instance->GetCurrentDealBet(GetHandIndex()) <= 0)
        return ShowHandIndicator();
    dealHandIndicatorObject->SetActive(true);
    if (handIndicatorObject) handIndicatorObject->SetActive(false);
}

void HandInterfaceBehaviour::BaseShowFinalEvaluation(HandResultType result) {
    Winnings = GetHand().PayFor(result);
    if (Winnings > 0) SetWinningIndicator(Winnings);
}

void HandInterfaceBehaviour::SetWinningIndicator(int win) {
    if (winIndicatorLabel) winIndicatorLabel->SetText(WinText(win, GetMultiplier(), winText));
}

int HandInterfaceBehaviour::GetMultiplier() const { return std::max(1, GetHand().GetWinMultiplier()); }

void HandInterfaceBehaviour::BaseShowWinnings(HandResultType result, int iWinnings) {
    if (dealHandIndicatorObject) dealHandIndicatorObject->SetActive(false);
    Send<PublicMessage::SelectWinIndicator>({result, GetHandIndex()});
    if (iWinnings < 1) return;
    ShowHandIndicator();
    SetWinningResult(iWinnings, result);
    if (const int multiplier = GetMultiplier(); winText != WinTextForm::Win && iWinnings % multiplier == 0)
        SetWinningIndicator(iWinnings / multiplier);
    LightWinningCards(result);
}

void HandInterfaceBehaviour::SetWinningResult(int win, HandResultType result) {
    if (winIndicatorLabel) winIndicatorLabel->SetText(CreditsText(win));
    if (handIndicatorLabel) handIndicatorLabel->SetText(SetHandIndicatorLabel(result));
}

void HandInterfaceBehaviour::ShowNoWinnings() { LightWinningCards(HandResultType::Nothing); }

void HandInterfaceBehaviour::LightWinningCards(HandResultType result) {
    std::vector<Card> cards;
    for (const auto& picture : cardSprites)
        if (picture->GetCard()) cards.push_back(*picture->GetCard());
    if (cards.size() != cardsInHand) return;
    const bool areDeucesWild = GetHand().AreDeucesWild();
    LightCards(WinningCards(std::span<const Card, cardsInHand>(cards), areDeucesWild, result),
               !AreHoldsStillOpen());
}

void HandInterfaceBehaviour::LightCards(std::array<bool, cardsInHand> lit, bool dimsOthers) {
    using enum CardPicture::Light;
    for (size_t i = 0; i < std::min(lit.size(), cardSprites.size()); ++i)
        cardSprites[i]->SetLight(lit[i] ? Lit : dimsOthers ? Dimmed : Plain);
}

void HandInterfaceBehaviour::BaseSetCurrentBet(int iBet) {
    if (iBet > std::exchange(Bet, iBet))
        Enable();
    else if (iBet == 0)
        Disable();
}

void HandInterfaceBehaviour::BaseEnable() {
    Send<PublicMessage::HandActivated>(GetHandIndex());
    SetInPlay(true);
}

void HandInterfaceBehaviour::BaseDisable() {
    Send<PublicMessage::HandDeactivated>(GetHandIndex());
    SetInPlay(false);
}

void HandInterfaceBehaviour::SetInPlay(bool plays) {
    for (const auto& button : cardButtons) button->SetInteractable(plays);
    for (const auto& sprite : cardSprites) sprite->SetInShade(!plays);
}

}  // namespace casino::poker
