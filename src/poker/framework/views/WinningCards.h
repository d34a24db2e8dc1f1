// Which cards to light up for a result. Unlike the hand analyzer, this has an answer for every paying result.
#pragma once

#include <array>
#include <span>

#include "poker/cards/Card.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

// A joker is always wild.
std::array<bool, 5> WinningCards(std::span<const Card, 5> cards, bool areDeucesWild, HandResultType result);

}  // namespace casino::poker
