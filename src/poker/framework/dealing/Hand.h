// One five-card hand with a pack of its own. It sits on the same object as its view, keeps the holds on its
// cards, asks for its result and works out what that wins; the dealing system totals it. Hand 0 is the one
// that the player holds, and the others follow it.
#pragma once

#include <array>
#include <memory>
#include <optional>

#include "poker/cards/Pack.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/round/Records.h"

namespace casino::poker {

class HandInterfaceBehaviour;

class Hand : public BusListener {
public:
    using Slots = std::array<std::optional<Card>, cardsInHand>;

    int HandIndex = 0;

    HandInterfaceBehaviour& GetInterface() const;
    // A dummy hand only shows cards.
    virtual bool IsDummy() const { return false; }

    // Takes the pack and shuffles it. The rows of a grid share one.
    virtual void SetPack(std::shared_ptr<Pack> P);
    const std::shared_ptr<Pack>& GetPack() const { return MyPack; }
    // The pack that cards come from and go back to at present.
    virtual Pack& GetActivePack() const { return *MyPack; }
    // Sees to it that the pack and the hand together have exactly one joker, or none.
    void SetJoker(bool hasJoker);

    const Slots& GetCards() const { return Cards; }
    // Null for an empty slot.
    const Card* GetCard(int i) const;
    Card* GetCard(int i);
    // Evaluation codes; NULL_CARD for an empty slot.
    std::array<int, cardsInHand> GetCodes() const;
    int CountAces() const;
    // The highest suit among the aces, by its number, and the slot of the ace of a suit; -1 for none.
    int GetHighestAce() const;
    int GetHighestAcePos(int suit) const;

    virtual Card Deal(int iCardIndex, bool bInstant, bool bDraw = false);
    virtual Card DealSpecific(int iCardIndex, const Card& C, bool bInstant, bool bDraw, bool skipSound);
    // Deals the card face down and without a sound; bInvisible leaves the view as it is.
    virtual void SilentDeal(int iCardIndex, const Card& C, bool bInvisible = false);
    // Does nothing if that card is held.
    virtual void Draw(int iCardIndex, bool bInstant);
    bool CanDraw(int iCardIndex) const;
    // Puts the card into an empty slot, or with RF into any slot, and shows the slot's card as held.
    virtual void MatchCard(int iCardIndex, const Card& C, bool RF = false);
    void ReplaceCardsInPack(bool bInvisible = false);
    virtual void ReplaceAllCardsAndShuffle();
    virtual void ReplaceAllUnheldCardsAndShuffle();
    // Both announce the cards that will come, which stay in the pack.
    void PeekDeal() const;
    void PeekDraw(int count) const;

    // The player has tapped a card.
    virtual void Click(int i);
    // Holds or releases it as a tap does, without its sound, and even while taps are disabled.
    void ToggleHold(int i);
    // ShowCard holds the card and shows it, HideCard releases it and turns it face down, as on hand 0.
    virtual void ShowCard(int iCardIndex);
    virtual void HideCard(int iCardIndex);
    void ShowAllCards();
    void HideAllUnheldCards();
    virtual bool AreAllCardsHeld() const { return CountHeld() == cardsInHand; }
    std::array<bool, cardsInHand> GetCardsHeld() const;
    int CountHeld() const;
    virtual StopLightScenario GetStopLightScenario() const;
    // The trainer knows five plain cards. Any other deal is drawn without its verdict.
    virtual bool CanTrainerJudge() const { return true; }

    // Asks for the hand's result, which ReceiveEvaluation gets before this returns. `ind` is the hand's
    // own index.
    virtual void EvaluateMe(int ind);
    virtual void ReceiveEvaluation(HandResultType rResult);
    // Whether the cards satisfy that result, with nothing wild.
    bool EvaluateSpecific(HandResultType Paycat) const;
    virtual WildSet GetWildcards() const;
    virtual bool AreDeucesWild() const;

    virtual HandResultType GetResult() const { return Result; }
    virtual HandResultType GetResult(int /*iLine*/) const { return Result; }
    virtual void SetResult(HandResultType R) { Result = R; }

    // The hooks for a result that has been received: what is staked, and by what a final win is multiplied.
    virtual int GetStake() const;
    virtual int GetWinMultiplier() const;
    // What a result pays on this hand, before and after its multiplier.
    virtual int PayFor(HandResultType result) const;
    int WinFor(HandResultType result) const;

    // What the hand has won on the draw and on the deal. None of it is credited here.
    virtual int GetWinnings() const { return Winnings + DealWinnings; }
    virtual int GetWinnings(int iLine) const { return iLine == 0 ? Winnings : 0; }
    virtual int GetDrawWinnings() const { return Winnings; }
    virtual int GetDealWinnings() const { return DealWinnings; }
    void SetWinnings(int iWin) { Winnings = iWin; }
    virtual void SetDealWinnings(int i) { DealWinnings = i; }
    virtual void SetLineHandWin(int /*iLine*/, int /*iWin*/) {}
    // Forgets the win, which must not count in the next deal.
    virtual void ClearWinnings() { Winnings = 0; }
    virtual void ShowWinnings(HandResultType result, bool bIgnoreDealWinnings = false);
    // Works out the win again, after a change of its multiplier.
    void PayAgain();
    // Takes the hand's share of a top award that was dealt to hand 0.
    virtual void TakeTopAward(HandResultType result);
    // For games that present a dealt top award before they pay it: marks it, and shows it on every hand.
    virtual void HandleTopAward();

    void SetHandBet(int iBet);
    virtual void SetHandBet(int iLine, int iBet);
    void SetHandBetOnDeal(int iBet);
    // Logs an error where the hand's wins are not multiplied by it.
    void SetHandMultiplier(int iMult);
    int GetMultiplier() const { return Multiplier; }

protected:
    enum class Face { Up, Down, Unchanged };

    void Describe(engine::Fields& fields) override;

    // The one way into a slot: the card there goes back, and the wanted card, or else the next one of the
    // pack, takes its place.
    Card PutCard(int iCardIndex, const std::optional<Card>& wanted, Face face);
    virtual void playDealCardSound(int iCardIndex, bool bInstant, bool bDraw);
    // The sound of a result that has been received.
    virtual void PlayResultSound(HandResultType result);
    // The two halves of ReceiveEvaluation, for a result other than Nothing.
    void ReceiveDealtResult(HandResultType result);
    void ReceiveFinalResult(HandResultType result);

    Slots Cards;
    std::shared_ptr<Pack> MyPack;
    HandResultType Result = HandResultType::Nothing;
    int Winnings = 0, DealWinnings = 0;
    int Multiplier = 1;
    HandResultType TopResult = HandResultType::RoyalFlush;

private:
    void ReturnCard(int iCardIndex, bool bInvisible);
    void DrawFace(int iCardIndex);
    bool HasDealBet() const;

    mutable HandInterfaceBehaviour* Interface = nullptr;
    std::array<bool, cardsInHand> showsOtherCard{};  // the slot changed behind the view's back
    EvaluationHand CurrentHand;
};

}  // namespace casino::poker
