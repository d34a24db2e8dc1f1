// The middle row of a grid of three rows, which is dealt, held and drawn like any hand. After the draw the
// grid is read along its pay lines, and each line with a bet is paid on its own.
#pragma once

#include <string>
#include <vector>

#include "poker/framework/dealing/Hand.h"

namespace casino::poker {

class GameState;
class LineHandInterfaceBehaviour;

class LineGame : public Hand {
public:
    using Hand::GetWinnings;
    using Hand::SetHandBet;

    // Evaluates only what was dealt to hand 0; the lines are evaluated once all rows are drawn.
    void EvaluateMe(int ind) override;
    void ReceiveEvaluation(HandResultType rResult) override;
    // Every line with a bet is paid the result.
    void TakeTopAward(HandResultType result) override;

    HandResultType GetResult() const override { return Results.front(); }
    HandResultType GetResult(int iLine) const override { return Results.at(iLine); }
    void SetResult(HandResultType R) override;
    void SetHandBet(int iLine, int iBet) override;
    int GetWinnings(int iLine) const override { return LineWinnings.at(iLine); }
    void SetLineHandWin(int iLine, int iWin) override { LineWinnings.at(iLine) = iWin; }
    void SetTotalWinnings(int total) { Winnings = total; }
    void SetDealWinnings(int) override {}
    void ClearWinnings() override;

    int CountLines() const { return static_cast<int>(lines.size()); }
    // 0 is the top row.
    int GetRow(int iLine, int column) const;
    // One card of each column; empty slots for a line that does not exist.
    Slots GetLineEvalCards(int iLine) const;
    std::vector<int> GetLineOfCards(int iLine) const;
    // The middle row as the last round left it.
    const Slots& GetOldCards() const { return OldCards; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

    virtual void StandardEvaluateMe();
    virtual void OnGameStateBegins(const GameState& state);
    // What a result pays on one line.
    virtual int PayForLine(HandResultType result, int iLine) const;
    LineHandInterfaceBehaviour& GetLineInterface() const;

    engine::Ref<Hand> HandAbove, HandBelow;
    // Each line, by its row in every column: top, middle or bottom.
    std::vector<std::string> lines{"MMMMM", "TTTTT", "BBBBB", "TMBMT", "BMTMB",
                                   "TTMBB", "BBMTT", "MTMBM", "MBMTM"};
    std::vector<int> Bets, LineWinnings;
    std::vector<HandResultType> Results;
    int evaluatedLine = 0;  // whose result arrives next
    Slots OldCards;

private:
    void OnFinalCardDrawn();
    void EvaluateLine(int iLine);
    void ReceiveDealtLine(HandResultType result);
    void ReceiveDrawnLine(HandResultType result);
    void PayLine(HandResultType result, int iLine, std::array<bool, cardsInHand> cards);
};

}  // namespace casino::poker
