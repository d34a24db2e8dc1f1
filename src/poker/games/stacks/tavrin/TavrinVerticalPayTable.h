// Tavrin's rules: what a column of five cards pays, and by what the held cards multiply it. Each card of a
// column comes from another pack, so one card can lie in it five times.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "foundation/catalogue/GameFamily.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

// Pair5ThruT stands for a result that only a column has: a pair of sixes or better.
inline constexpr HandResultType sixesOrBetter = HandResultType::Pair5ThruT;

struct TavrinVerticalWin {
    HandResultType Hand;
    std::string_view name;
    int Win;              // credits, whatever is bet
    bool suited = false;  // the natural cards that are alike share a suit
};

class TavrinVerticalPayTable {
public:
    static const TavrinVerticalPayTable& Of(GameType type);

    // In the order in which a column is tested.
    std::span<const TavrinVerticalWin> Rows() const { return verticalWins; }
    // Null for a column that wins nothing.
    const TavrinVerticalWin* Read(std::span<const int, 5> codes) const;

    // Draws the multiplier for this number of held cards. With none or all held, it is 1.
    static int GetMultiplier(int held);
    static double AverageMultiplier(int held);

private:
    explicit TavrinVerticalPayTable(GameType type);

    std::vector<TavrinVerticalWin> verticalWins;
    bool areDeucesWild;
};

}  // namespace casino::poker
