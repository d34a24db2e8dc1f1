// Which results share a win clip: two arrangements, each of them used by several games.
#pragma once

#include <vector>

#include "poker/cards/HandResultType.h"

namespace casino::poker {

// The number of a result's clip, from 0 for a royal flush to 13 for a high pair. A result of the wild games
// has the clip of a plain one, and 5 serves whatever has no other.
int SharedClipOf(HandResultType result);

// The other arrangement: a list of results for each of its fourteen clips. The best results of the wild games
// come right after the royal flush, and a result that is in no list is silent.
const std::vector<std::vector<HandResultType>>& ResultsByClip();

}  // namespace casino::poker
