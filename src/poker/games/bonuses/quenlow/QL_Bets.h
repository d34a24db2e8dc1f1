// Quenlow's three bonus levels, which follow the maximum bet, and the two places that show what they pay.
#pragma once

#include "poker/framework/bets/SplitBetBettingSystem.h"
#include "poker/framework/guides/SeePaysTable.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class ExtraHands;

class QL_BettingSystem : public SplitBetBettingSystem {
public:
    // From 0, without a bonus, to 3.
    static int LevelsBought();
    BetLadder Ladder() const override;

protected:
    void Describe(engine::Fields& fields) override;

private:
    std::vector<int> bonusAmounts;
};

// The pays of a mini hand. On the table, a row flashes when one has won it.
class QL_BonusPays : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void Show(const Paytable& active);

    engine::Ref<PayGrid> grid;
    engine::Ref<ExtraHands> miniHands;
};

// The pay table, in which the bonus levels are further steps of the bet. They light the mini hands' pays too.
class QL_SeePays : public SeePaysTable {
protected:
    void Describe(engine::Fields& fields) override;
    std::vector<int> BetSteps() const override;
    int OpeningBet() const override;
    void UpdateColumnDisplay() override;
    void ShowBet() override;

private:
    engine::Ref<PayGrid> bonusGrid;
};

}  // namespace casino::poker
