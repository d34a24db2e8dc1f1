// One row of a pay table, and the rule that turns a row and a stake into credits.
#pragma once

#include <span>

#include "poker/cards/HandResultType.h"

namespace casino::poker {

struct PaytableValue {
    HandResultType eval = HandResultType::RoyalFlush;
    int betFactor = 0;  // credits paid for each credit staked below the top stake
    int maxBonus = -1;  // the top award in credits, paid at the top stake; -1: none
    // The top award asks for a stake above the maximum bet, where the paytable makes that distinction.
    bool maxBonusOnBonusBetOnly = false;
};

// What counts as the top stake of a hand in the running game.
struct TopStake {
    int maximumBetPerHand = 5;
    bool applyMaxBetBonusFix = false;  // rows may reserve their top award for stakes above the maximum bet
};

// The credits that a result pays for the stake of one hand: 0 when no row pays it, and only its first row
// counts. The factor scales every pay except a top award.
int CalcWinnings(std::span<const PaytableValue> vals, int stake, float payMod, HandResultType eval,
                 TopStake top);

}  // namespace casino::poker
