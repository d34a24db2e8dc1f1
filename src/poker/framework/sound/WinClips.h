// Which of a table's win clips a result has, where each result has one of its own.
#pragma once

#include <span>
#include <vector>

#include "foundation/catalogue/GameFamily.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

// The number of a result's clip, from 0 for a royal flush; -1 if it has none. The wild games have ten clips,
// all others fourteen.
int WinClipOf(HandResultType result, GameType type);

// For games with clips in an order of their own; -1 where the result is not among these.
int IndexIn(std::span<const HandResultType> results, HandResultType result);
// For clips that several results share: the place of the list that has this one.
int IndexIn(std::span<const std::vector<HandResultType>> lists, HandResultType result);

}  // namespace casino::poker
