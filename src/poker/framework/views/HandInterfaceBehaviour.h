// The view of one hand, on the same object as the hand: its five cards, the marks of the held ones, and the
// indicator that names its result and its win. Taps and swipes on its buttons hold the cards of hand 0.
#pragma once

#include <vector>

#include "poker/framework/round/Records.h"
#include "poker/framework/views/CardPicture.h"
#include "poker/framework/views/SwipeableObject.h"
#include "poker/framework/views/WinText.h"

namespace engine {
class Label;
}

namespace casino::poker {

class Hand;

class HandInterfaceBehaviour : public SwipeableObject {
public:
    Hand& GetHand() const;
    int GetHandIndex() const;

    // Lays the card in its place, face up. The other three turn it face up or face down, and take it away.
    virtual void SetCardSprite(int iCardIndex, const Card& card);
    virtual void ShowCardSprite(int iCardIndex);
    virtual void HideCardSprite(int iCardIndex);
    virtual void DestroyCardSprite(int iCardIndex);
    virtual void ShowCard(int iCardIndex) { ShowCardSprite(iCardIndex); }
    // Takes its held mark away too.
    virtual void HideCard(int iCardIndex);
    virtual void HideAllCards();
    // A card's button is shown and hidden together with its back.
    virtual void ShowCardButton(int iCardIndex) { SetCardButtonShown(iCardIndex, true); }
    virtual void HideCardButton(int iCardIndex) { SetCardButtonShown(iCardIndex, false); }
    // Despite its name, true while any back is hidden.
    virtual bool AreBacksShowing() const;
    CardPicture& GetCardSprite(int cardIndex) const { return *cardSprites.at(cardIndex); }
    // Null where cards cannot be pressed.
    engine::Button* GetCardButton(int cardIndex) const;

    void Click(int i) override;
    // Shows or hides the mark, and the card on the other hands. True when it is now held.
    virtual bool ToggleHold(int iCardIndex, const Card& card);
    virtual void ShowHeldIndicators(int iCardIndex) { SetHeldIndicator(iCardIndex, true); }
    virtual void HideHeldIndicators(int iCardIndex) { SetHeldIndicator(iCardIndex, false); }
    virtual void ShowAllHeldIndicators();
    virtual void HideAllHeldIndicators();

    // These show the name of the result, what the dealt cards would pay, and what the drawn ones pay.
    virtual void ShowStandardEvaluation(HandResultType result) { BaseShowStandardEvaluation(result); }
    virtual void ShowProspectiveEvaluation(int pretendWinnings) {
        BaseShowProspectiveEvaluation(pretendWinnings);
    }
    virtual void ShowFinalEvaluation(HandResultType result) { BaseShowFinalEvaluation(result); }
    // A win that has been worked out elsewhere, with its multiplier in it.
    virtual void ShowWinnings(HandResultType result, int iWinnings) { BaseShowWinnings(result, iWinnings); }
    virtual void ShowNoWinnings();
    // Writes both labels, and shows nothing.
    void SetWinningResult(int win, HandResultType result);
    virtual void ShowHandIndicator();
    virtual void HideHandIndicator();
    virtual void SetCurrentHandIndicator(int /*iIndex*/) {}
    // The short label of a result.
    virtual std::string_view SetHandIndicatorLabel(HandResultType result) const;
    void LightCards(std::array<bool, cardsInHand> lit, bool dimsOthers);

    virtual void SetCurrentBet(int iBet) { BaseSetCurrentBet(iBet); }
    virtual void SetCurrentBet(int /*iLine*/, int /*iBet*/) {}
    virtual void SetCurrentBetOnDeal(int /*iBet*/) {}
    // The hand begins to carry a bet, or ceases to.
    virtual void Enable() {}
    virtual void Disable() {}
    // The cards of a hand that is not in play lie in the shade, and cannot be held.
    void SetInPlay(bool plays);

    // No card can be pressed in between.
    void PauseMainScreen() { SetPaused(true); }
    void UnpauseMainScreen() { SetPaused(false); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override { StartBase(); }
    void OnFrame() override;
    Buttons GetSwipeZones() const override { return cardButtons; }

    virtual void StartBase();
    void BaseEnable();
    void BaseDisable();
    void BaseSetCurrentBet(int iBet);
    // The lowest and the highest bet of all hands; one number when they are the same.
    virtual void UpdatePayTable(const std::vector<int>& /*bets*/) {}

    virtual void BaseShowStandardEvaluation(HandResultType result);
    virtual void BaseShowProspectiveEvaluation(int pretendWinnings);
    virtual void BaseShowFinalEvaluation(HandResultType result);
    virtual void BaseShowWinnings(HandResultType result, int iWinnings);
    // Writes a win, given without its multiplier, in the form of winText.
    virtual void SetWinningIndicator(int win);
    // 1 unless the bet model permits multipliers.
    int GetMultiplier() const;

    // Lights the cards that make the result. Once the round is decided, the others are dimmed.
    virtual void LightWinningCards(HandResultType result);
    void ClearLights() { LightCards({}, false); }
    // Whether a press on a card counts now.
    virtual bool CanHold() const;

    std::vector<engine::Ref<CardPicture>> cardSprites;
    Buttons cardButtons;  // these two only where the player holds cards
    std::vector<engine::Ref<engine::SceneObject>> heldIndicators;
    engine::Ref<engine::Label> winIndicatorLabel, handIndicatorLabel;
    engine::Ref<engine::SceneObject> handIndicatorObject, dealHandIndicatorObject;
    WinTextForm winText = WinTextForm::Win;
    int Bet = 0;
    int Winnings = 0;  // of the last final evaluation, without the multiplier

private:
    void SetCardButtonShown(int iCardIndex, bool shown);
    void SetHeldIndicator(int iCardIndex, bool shown);
    void SetPaused(bool paused);
    void AllowHolds();

    bool isPaused = false;
};

}  // namespace casino::poker
