// A row of cards that is never evaluated, bet on or paid, such as the outer rows of a grid. It draws from the
// pack of the hand before it.
#pragma once

#include "poker/framework/dealing/Hand.h"

namespace casino::poker {

class DummyHand : public Hand {
public:
    using Hand::GetWinnings;
    using Hand::SetHandBet;

    bool IsDummy() const override { return true; }
    void EvaluateMe(int) override {}
    void ReceiveEvaluation(HandResultType) override {}
    int GetWinnings() const override { return 0; }
    void SetHandBet(int, int) override {}
};

}  // namespace casino::poker
