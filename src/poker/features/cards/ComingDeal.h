// Looks at a deal before its first card, for games whose feature depends on it.
#pragma once

#include "poker/framework/dealing/Hand.h"

namespace casino::poker {

// The five cards that hand 0 is about to get: those armed in the card picker, then the front of its pack.
// They come as a request to evaluate them, which lacks only its callback.
EvaluationHand ComingDeal(const Hand& hand);

}  // namespace casino::poker
