// Stalbrin's pay table: at 6 and at 10 credits a hand, full houses and four or five of a kind pay more with
// aces and face cards.
#pragma once

#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

// A row that pays one amount at each bonus level.
struct StalbrinPaytableValue {
    HandResultType eval;
    int bet6WinValue, bet10WinValue;
    HandResultType above;  // the plain row that it is inserted before, or eval if it raises a plain row
};

class StalbrinCustomPaytable : public Paytable {
public:
    static constexpr int firstLevel = 6, secondLevel = 10;  // credits a hand

    // In the order of the table.
    std::span<const StalbrinPaytableValue> GetCustomValues() const;
    // The stake alone says which rows pay; the plain ones keep their pay for five credits.
    int CalculateWinnings(HandResultType result, int stake,
                          PaytableType type = PaytableType::Standard) const override;

protected:
    void SetValues() override;
};

}  // namespace casino::poker
