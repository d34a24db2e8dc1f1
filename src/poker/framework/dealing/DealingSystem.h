// The dealer of a poker table. It owns the hands, each with a pack of its own, deals to hand 0 and copies
// that to the others, draws to each, pays a dealt top award at once, and totals the round. Its base class
// CardStepper sets the order and pace of the cards.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "poker/cards/Pack.h"
#include "poker/framework/dealing/CardStepper.h"
#include "poker/framework/dealing/Hand.h"
#include "poker/paytables/HoldWorth.h"

namespace casino::poker {

class DealingSystemInterfaceBehaviour;
class ExtraHand;

class DealingSystem : public CardStepper {
public:
    static inline engine::Ref<DealingSystem> instance;

    std::vector<engine::Ref<Hand>> Hands;  // hand 0 is the one that the player holds
    bool bDealToAllHands = false;          // each hand with a deal bet is dealt cards of its own
    bool LineBetting = false;              // the hands make grids, and the first of each carries its bets
    bool CustomBetPreview = false;         // the bets are shown by UpdateBetPreviews_Custom
    bool bCountUpWinSounds = true;         // a win has the clip of its hand's index, not always the first

    int HandsPerBet() const { return LineBetting ? handsPerGrid : 1; }

    // A main hand or an extra one: the indices of the extra hands follow those of the main ones.
    Hand& GetHand(int iHand) const;
    // Gives the hand its index and a pack. `ExtraHands` calls this for each hand of a set.
    void AddExtraHand(ExtraHand& hand);
    // All extra hands, in play or not.
    std::vector<ExtraHand*> GetExtraHands() const;
    // The main hands, then the extra ones that are in play.
    std::vector<Hand*> GetAllHands() const;

    // Both change the packs for this deal only. Every pack is shuffled once it has its copies.
    void AddToPacks(const Card& card, int copies);
    void TakeFromPacks(const Card& card);
    // The best hold for a player who has left, from what a hand is worth by its pay table. Where a game asks
    // for another choice before the draw, this makes it.
    virtual HoldWorth::Hold ChooseHold(const HoldWorth& worth);

    // While the draw is awaited, a lock on the first disables DRAW, and one on the second stops the cards
    // from taking taps.
    Locks drawButtonLocks, tapLocks;

    virtual void BeginDealing();
    virtual void FinishDealing();
    virtual void BeginDrawing();
    virtual void FinishDrawing();
    // No draw follows this deal.
    void SkipDrawing() { bSkipEnd = true; }
    void PeekDeal() { GetHand(0).PeekDeal(); }
    void PeekDraw();
    virtual int GetHandsToDealTo() const;

    // The leading hands, or grids, that carry a bet.
    int GetHandsBet() const;
    void SetHandBet(int iHand, int iBet) { GetHand(iHand).SetHandBet(iBet); }
    void SetHandBet(int iGrid, int iLine, int iBet) { GetHand(handsPerGrid * iGrid).SetHandBet(iLine, iBet); }
    void SetHandBetOnDeal(int iHand, int iBet) { GetHand(iHand).SetHandBetOnDeal(iBet); }
    virtual void SetHandMultiplier(int iHand, int multiplier);
    void SetHandMultiplier(int multiplier);
    virtual int GetHandMultiplier(int iHand) const { return GetHand(iHand).GetMultiplier(); }

    // For a multiplier that comes after the results: works out each hand's win again, and shows it.
    void PayAgain(int multiplier);

    // What hand 0 does with a card, its followers do too.
    virtual void ShowOtherHands(int iCard, const Card& card);
    virtual void HideOtherHands(int iCard);
    virtual void MatchOtherHands(int iCard, const Card& card);
    virtual void HideAllCards();
    virtual void UpdateBetPreviews();

    // Whether hand 0 was dealt a result that no draw can better.
    bool GetRoyalFlushesDealt() const { return bRoyalFlushesDealt; }
    virtual void SetRoyalFlushesDealt(bool isDealt) { bRoyalFlushesDealt = isDealt; }

    // What the hands and the features have won in this deal. The ledger has the round's total.
    virtual int GetGameWinnings() const;
    int GetHandWin(int iHand) const { return GetHand(iHand).GetWinnings(); }
    int GetLineHandWin(int iHand, int iLine) const { return GetHand(iHand).GetWinnings(iLine); }
    static float CalculateRollupDuration(int TotalWinnings);

    virtual bool CanWePlayWinSounds() const { return !IsInstant(); }
    virtual void PlayWinSound(int iHandIndex, HandResultType Result);
    virtual void PlayDealWinSound(int iHandIndex, HandResultType Result);

    // The name of the card's picture.
    std::string GetFrontSprite(const Card& card, int iHandIndex) const;
    virtual std::shared_ptr<Pack> CreatePack() const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void OnStart() override;

    // Called once per deal, after FinalCardDealt. It asks for the next state, or has a top award paid.
    virtual void OnDealEnded(bool isTopAward);
    // Pays a dealt top award and goes on to CollectWinnings, in the same way at any speed. If all hands were
    // dealt cards of their own, a pause comes first.
    virtual void HandIsUnbeatable();
    virtual engine::Routine PauseThenRF(float fDuration);
    // Every follower takes hand 0's cards and is paid its result.
    virtual void RoyalFlushDealt(HandResultType HandResult);
    // Whether a dealt top award is credited at once; if not, the roll-up does it.
    virtual bool ShouldAddCashOnRF() const { return !LineBetting; }
    virtual void SetStatePause();
    virtual void SetStateCollectWinnings();

    // Rolls up what is not yet credited. Where MayRollUp delays that, as for a clip, this is called a second
    // time when the delay is over.
    virtual void TotalWinnings();
    virtual bool MayRollUp() const { return true; }

    virtual void OnDealCard(const DealCardRequest& R);
    // A game that wants a certain card to be drawn passes on a copy of the request, with its SpecificCard.
    void OnDrawCard(const DealCardRequest& R) override;
    bool ShouldDraw(int iHand, int iCard) const override { return GetHand(iHand).CanDraw(iCard); }
    // Copies hand 0's cards to another hand, out of the player's sight, when the deal ends.
    virtual void CopyDealTo(Hand& hand);
    virtual void OnPaytableSet(const Paytable& paytable);
    virtual void ReplaceAllCardsInAllPacksAndShuffle();
    virtual void OnInterfaceRegister(Hand& hand);

    // The hands other than hand 0 that carry a bet.
    std::vector<Hand*> GetOtherBettingHands() const;
    // Those, and the extra hands in play that follow the holds.
    std::vector<Hand*> GetFollowers() const;
    DealingSystemInterfaceBehaviour& Interface() const;

    bool bSkipEnd = false;
    bool bRoyalFlushesDealt = false;
    bool bPausingForARoyal = false;
    float topAwardPause = 1.5f;  // seconds

private:
    Batch TakeNextBatch() final;
    void EndDeal() final;
    void EndDraw() final;

    void EvaluateHand(int iHand) { GetHand(iHand).EvaluateMe(iHand); }
    void Deal_HandIsUnbeatable();
    void SetUpJokers(const Paytable& paytable);
    engine::Routine RollUpWhenAllowed();

    std::vector<engine::Ref<ExtraHand>> extraHands;
};

}  // namespace casino::poker
