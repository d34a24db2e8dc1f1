// What a pay table gives back in the long run to a player who never errs.
#pragma once

#include <functional>
#include <span>

#include "foundation/catalogue/GameFamily.h"
#include "poker/paytables/PaytableValue.h"

namespace casino::poker {

// What a feature adds on average to a hand that a row pays, in credits. Suits must not matter to it.
using AveragePrize = std::function<double(HandResultType result, std::span<const int, 5> cards)>;

// The share of the stake that returns over every deal and every draw, each hand held in the best way: 0.9954
// for the classic table. The game type says what is wild; the stake includes what is bet on a feature. Takes
// a fraction of a second.
double ExactReturn(std::span<const PaytableValue> rows, GameType type, int stake,
                   const AveragePrize& prize = {});

// For a built-in table, staked as high as its rows ask for.
double ExactReturn(GameFamily family);

}  // namespace casino::poker
