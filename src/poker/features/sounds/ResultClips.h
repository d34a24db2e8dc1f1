// Which results share a win clip, in the two ways that several games have in common.
#pragma once

#include <vector>

#include "poker/cards/HandResultType.h"

namespace casino::poker {

// The number of a result's clip, from 0 for a royal flush to 13 for a high pair. A result of the wild games
// has the clip of a plain one, and 5 serves whatever has no other.
int SharedClipOf(HandResultType result);

// Fourteen clips again, by their results: here the wild games' results go with the best, and a result that is
// in no list is silent.
const std::vector<std::vector<HandResultType>>& ResultsByClip();

}  // namespace casino::poker
