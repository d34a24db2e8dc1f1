// Plays draw poker: bets the same on every hand, deals, holds what is worth most by the rows in force, and
// draws. At each deal it checks that no balance is below 0 and that every pack is whole.
//
// It also knows what its play returns. A game with a feature says in a subclass what that is worth, by the
// first of these that will do: Prize, WorkOutReturn, Weigh, ChooseHold.
#pragma once

#include "poker/framework/bets/Bet.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/paytables/HoldWorth.h"
#include "support/GamePlayer.h"

class PokerPlayer : public GamePlayer {
public:
    using HoldWorth = casino::poker::HoldWorth;
    using HandResultType = casino::poker::HandResultType;
    using Paytable = casino::poker::Paytable;

    static bool FitsOpenScene();
    static std::vector<Paytable*> OfferedTables();
    static double ShownReturnOf(const Paytable& table) { return std::stod(table.percentage) / 100; }

    void Prepare(const Stake& stake) override;
    void Force(Win win) override;
    // The round has paid more than its hands would without a bonus bet; where there is none, anything.
    bool IsFeatureSeen() override;
    void Reshuffle() override;
    bool IsAtRest() const override;
    bool OwesFreeHolds() const override;
    int Credits() const override;
    void SetCredits(int credits) override;
    std::map<std::string, int> Choices() const override;
    std::optional<double> ShownReturn() const override { return ShownReturnOf(Table()); }

    // At rest: the share of the prepared stake that this player gets back in the long run. At the full bet it
    // is the percentage to show. Here, what Worth says of every hand and line, over the total bet.
    virtual double WorkOutReturn();
    // The stakes below the full bet that are paid by numbers of their own, each with its pay table.
    virtual std::vector<Stake> LowerStakes() { return {}; }

protected:
    int Start() override;
    int Decide() override;
    bool AwaitsChoice() override;

    // The next deal, as on the pick screen: "Js Jh 4c 8d 9h".
    static void ForceDeal(std::string_view cards);

    // The choices of a game that has them, made once the bet is placed. Here they throw, but for a side stake
    // that the ladder knows.
    virtual void ChooseLevel(int level);
    virtual void PlaceSideBet(int credits);
    virtual void Mark(int count);

    // What a feature adds on average to a final hand, in credits; also asked where no row pays.
    virtual double Prize(HandResultType, std::span<const int> /*cards*/) const { return 0; }
    // Says what final hands are worth, once for each table and bet. Here, PayFor and the prize.
    virtual void Weigh(HoldWorth& worth);
    // For the cards of hand 0. Here, the best by Worth.
    virtual HoldWorth::Hold ChooseHold();
    // The bonus rows, while they are bet on.
    virtual Paytable::Rows RowsInForce() const;

    // For the active table and the bet as it stands.
    const HoldWorth& Worth();
    // What hand 0 is paid at this bet, before any multiplier.
    virtual int PayFor(HandResultType result) const;
    // The share of the total bet that returns if every hand and line wins that much on average.
    static double ReturnOf(double creditsOfHand);
    static const Paytable& Table();
    static const casino::poker::Bet& PlacedBet();
    static std::array<int, 5> DealtCards();

private:
    void ChoosePaytable(const std::string& family);
    void PlaceBet(int bet);
    static void CheckPacks();

    std::optional<HoldWorth> weighed;
    const Paytable* weighedTable = nullptr;
    casino::poker::Bet weighedBet;
    std::map<std::string, int> choices;
};
