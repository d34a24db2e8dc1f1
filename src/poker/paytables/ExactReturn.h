// What a pay table gives back in the long run to a player who never errs.
#pragma once

#include <functional>
#include <span>
#include <vector>

#include "poker/paytables/HoldWorth.h"

namespace casino::poker {

// The share of the stake that returns over every deal and every draw, each hand held in the best way: 0.9954
// for the classic table. The game type says what is wild. Takes a fraction of a second.
double ExactReturn(std::span<const PaytableValue> rows, GameType type, int stake);

// Puts the colour hands behind the flush: before it, they would also take five cards of one suit.
std::vector<PaytableValue> InTestingOrder(std::span<const PaytableValue> table);

// The exact return of a built-in table, staked as high as its rows ask for.
double ExactReturn(GameFamily family);

// For a game in which a result also earns something for later rounds. From how often each result comes,
// `longRun` says what a hand wins on average. Sets the pays to those whose best holds win the most, and
// returns that average. These holds take no account of what earlier rounds have earned.
using LongRun = std::function<double(const Chances& chances)>;
double HoldForTheLongRun(HoldWorth& worth, const LongRun& longRun);

}  // namespace casino::poker
