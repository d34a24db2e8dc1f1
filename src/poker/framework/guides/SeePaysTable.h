// The active paytable as a grid, with the column of the current bet lit; two buttons move the light, not the
// bet. The game is paused while it is open. A game says what else its grid has: columns, texts, markers.
#pragma once

#include <string>
#include <vector>

#include "foundation/dialogs/PanelObject.h"
#include "poker/framework/guides/PayGrid.h"
#include "poker/framework/pays/Paytable.h"

namespace engine {
class Button;
}

namespace casino::poker {

class SeePaysTable : public PanelObject {
public:
    virtual void Open();
    virtual void Close(bool showingHelp);
    void BetUp() { Step(1); }
    void BetDown() { Step(-1); }

protected:
    struct PayColumn {
        int bet = 0;  // at which it is lit
        int stake = bet;
        PaytableType table = PaytableType::Standard;
        std::string head = "BET " + std::to_string(bet);
        float width = 1;

        bool operator==(const PayColumn&) const = default;
    };

    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    virtual void OnPaytableSet(const Paytable& paytable);

    // The bets that the two buttons step through, rising.
    virtual std::vector<int> BetSteps() const;
    // The bet to open at. If it is not one of the steps, the nearest one below it is taken.
    virtual int OpeningBet() const;
    virtual std::vector<PayColumn> Columns() const;
    virtual std::string CellText(HandResultType result, const PayColumn& column) const;
    virtual std::string MarkerFor(HandResultType) const { return {}; }
    // How many columns are lit. The last of them is that of Bet.
    virtual int LitColumns() const { return 1; }
    // Lights the column and writes the label for Bet.
    virtual void ShowBet();
    // A button has led to Bet.
    virtual void PlayStepSound() const;

    // Refills the grid from the operations above.
    virtual void UpdateColumnDisplay();
    // For a game that shows a second grid beside this one.
    void Fill(PayGrid& target, PaytableType rowsOf, const std::vector<PayColumn>& columns) const;
    // The last column whose bet is not above Bet; one with the bet 0 is never lit.
    int ColumnOfBet(const std::vector<PayColumn>& columns) const;

    engine::Ref<const Paytable> activePaytable;
    engine::Ref<PayGrid> grid;
    engine::Ref<engine::Label> betLabel;
    int Bet = 1;
    bool cyclesBets = false;  // the buttons go round from either end to the other

private:
    void Step(int by);
    void Help();

    engine::Ref<engine::Button> buttonBetUp, buttonBetDown, buttonExit, buttonHelp;
    engine::Ref<engine::Label> titleLabel;
    bool betLabelNewLine = true;
};

}  // namespace casino::poker
