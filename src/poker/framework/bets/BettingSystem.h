// The bet of a poker scene: what each hand stakes, how the buttons change that, and taking it from the
// credits. A game's model answers Ladder() and may choose its sounds; the rest is written once, here.
#pragma once

#include "foundation/Instance.h"
#include "poker/framework/bets/BetLadder.h"
#include "poker/framework/kit/BusListener.h"
#include "webclient/OwnBets.h"

namespace casino::poker {

class BettingSystemInterfaceBehaviour;
class Paytable;

class BettingSystem : public BusListener {
public:
    enum class BetSystemType { SplitBet, Hands_Bet, Lines_Hands_Bet, NoSplitBet };

    static inline engine::Ref<BettingSystem> instance;
    static inline engine::Event<> onBetChanged;

    int MaximumBetPerHand = 5;
    int BonusBetPerHand = 0;
    bool bPermitPerHandMultipliers = false;
    bool bDisplayTotalBetSeparately = false;  // the bet meter reads "15 + 15"
    bool IgnoreBonusInPayTables = false;      // a hand is paid for its bet without the bonus

    virtual BetSystemType GetBetSystemType() const = 0;
    // A model takes its base's answers and changes those in which it differs.
    virtual BetLadder Ladder() const;
    // The bet panel; null in a scene without one.
    BettingSystemInterfaceBehaviour* GetInterface() const;

    // Sets how many hands there are, or grids in a line game, and clears the bet.
    virtual void SetNumberOfHandsAvailable(int count);
    int GetNumberOfHandsAvailable() const { return static_cast<int>(bet.hands.size()); }
    virtual void SetInitialBet();
    // Places a bet whatever it costs, and announces it.
    void SetBet(Bet newBet);

    void BetOneClicked() { Press(BetButton::BetOne); }
    void BetPerHandClicked() { Press(BetButton::BetOne); }
    void BetPerLineClicked() { Press(BetButton::BetOne); }
    void BetAllHandsClicked() { Press(BetButton::BetAllHands); }
    void BetMaxClicked() { Press(BetButton::BetMax); }
    void SelectHandsClicked() { Press(BetButton::SelectHands); }
    void SelectLinesClicked() { Press(BetButton::SelectLines); }
    // Works only while a deal is awaited. A step that raises the bet above the credits changes nothing; from
    // a bet that is above them already, it leads to the smallest one.
    virtual void Press(BetButton button);
    // For a game's own button: places the bet if a deal is awaited and the credits allow the step, and says
    // whether it did. It neither plays a sound nor deals.
    bool TryBet(Bet wanted);

    // Whether the bet of this round is being built: if not, the next press begins it.
    void SetAnyBetButtonPressed(bool isPressed);

    const Bet& GetBet() const { return bet; }
    // What the next deal costs, with every kind of stake; the part of that which is bonus; and the most that
    // a deal can cost.
    virtual int GetTotalBet() const { return bet.Total(); }
    int GetTotalBonusBet() const;
    int GetMaximumTotalBet() const { return Ladder().BetMax().Total(); }
    // The bet at which bet one begins.
    Bet LowestBet() const;
    bool IsMaxBet() const { return Ladder().IsFull(bet); }
    // How many presses of bet one lead from the first coin to this bet, for sounds that rise with it.
    int GetBetStep() const;
    int GetMaximumBetPerHand(bool includeBonus) const {
        return MaximumBetPerHand + (includeBonus ? BonusBetPerHand : 0);
    }
    int GetBonusBetPerHand() const { return BonusBetPerHand; }

    // What a dealt hand stakes, by its index; 0 if it does not play. Its win is based on GetCurrentBet.
    virtual int GetCurrentBet(int hand) const;
    virtual int GetCurrentBetIncludingBonus(int hand) const { return BetOf(hand).coins + BetOf(hand).bonus; }
    virtual int GetCurrentBetWithoutBonus(int hand) const { return BetOf(hand).coins; }
    virtual int GetCurrentDealBet(int /*hand*/) const { return 0; }
    int GetBonusBet(int hand) const { return BetOf(hand).bonus; }
    // For line games only.
    virtual int GetCurrentBet(int /*hand*/, int /*line*/) const { return 0; }
    virtual int GetCurrentBetIncludingBonus(int /*hand*/, int /*line*/) const { return 0; }
    virtual int GetMaximumLinesPerHand() const { return 0; }
    virtual int GetLinesBet() const { return 0; }

    // Whether a feature of the whole table is paid for: every hand and line plays the maximum with its bonus,
    // and any bonus that is staked once per game has been added, at any of its steps.
    bool EveryHandHasBonus() const { return Ladder().EveryHandHasBonus(bet); }
    // Whether the hands that play have the bonus, however few they are; and whether one hand has it, even if
    // no other does.
    virtual bool IsBonusBetActive() const { return bBonusBetActive; }
    // True at the maximum bet where a game has no bonus bet.
    virtual bool IsBonusBetActive(int hand) const {
        return GetCurrentBetIncludingBonus(hand) == GetMaximumBetPerHand(true);
    }

    virtual int GetHandsBet() const { return bet.HandsPlayed(); }
    virtual int GetBetPerHand() const { return BetOf(0).coins + BetOf(0).bonus; }
    // The dealt hands that take part in the round.
    virtual int GetVirtualHands() const { return GetHandsBet(); }
    virtual int GetHandsToDrawTo() const { return GetVirtualHands(); }
    virtual int GetDealHandsBet() const { return 1; }
    virtual int GetHandsToDealTo() const { return std::max(GetDealHandsBet(), 1); }

    // Takes the bet from the credits, hand by hand.
    virtual void CollectAllBets();
    virtual void OnAutoDeal();

    bool doesUseWildcards() const { return bUseWildcards; }
    // A joker is wild in every game; only joker games have one in the pack.
    static constexpr bool doesUseJoker() { return true; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { TakeRole(instance, *this); }
    void OnEnable() override;
    void OnStart() override;

    virtual void OnPaytableSet(const Paytable& paytable);
    virtual void AnnounceHandsBet();

    // The bet that a button leads to, for a game whose steps no ladder describes. The first press of a round
    // may lead elsewhere than the later ones.
    virtual Bet NextBet(BetButton button, const Bet& from) const { return Ladder().Step(button, from); }
    bool IsFirstPress() const { return !AnyBetButtonPressed; }
    bool TakesBets() const;
    // Called after a press that was accepted, with the new bet in place.
    virtual void PlaySoundForBet(BetButton button);
    virtual void PlayMaxBetSound();
    // Tells the dealing system what one hand, or one grid, stakes.
    virtual void PassBetOn(int index, const HandBet& stake);
    // Called after every change, once the hands and the previews know of it.
    virtual void OnBetSet() {}

    virtual HandBet BetOf(int hand) const;

private:
    engine::Routine WaitForPaytableSetAndSetInitialBet();
    void ClearLastRound();
    void ResetAnyBetButtonPressed() { SetAnyBetButtonPressed(false); }
    void ForceAnyBetButtonPressed() { SetAnyBetButtonPressed(true); }
    void OnOtherCredits();
    // The last round has left the table: the next press goes on from the present bet, or starts again where
    // that can climb no further.
    void GoOnFromBet();

    Bet bet;
    OwnBets<Bet> ownBets;
    bool AnyBetButtonPressed = false;
    bool bBonusBetActive = false;
    bool bUseWildcards = false;
    bool bInitialized = false;  // a paytable has been announced
};

}  // namespace casino::poker
