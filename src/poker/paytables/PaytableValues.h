// The built-in pay tables: 191 of them, one for nearly every pay scale.
#pragma once

#include <span>

#include "foundation/GameFamily.h"
#include "poker/paytables/PaytableValue.h"

namespace casino::poker {

// The rows of a pay scale in the order in which a hand is tested against them; empty when there is no such
// table. A game with colour hands tests each of them after its one-suit counterpart, so that a flush stays a
// flush.
std::span<const PaytableValue> GetPaytable(GameFamily family);

// What a hand stakes to play for every row at its best: the maximum bet of five credits, and the bonus bet
// where the table has rows that only a bonus bet opens. A return percentage is the part of this that comes
// back.
int GetHighestStake(GameFamily family);

}  // namespace casino::poker
