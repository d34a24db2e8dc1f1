// Finds the cards of a hand that make up the result it was paid for, so that a view can light them up.
#pragma once

#include <array>
#include <span>

#include "poker/cards/Card.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

class HandAnalyzer {
public:
    // Wilds marks the cards that count as wild. A result that the hand does not hold marks no card.
    static std::array<bool, 5> GetCardResultMask(std::span<const Card, 5> Cards,
                                                 std::span<const bool, 5> Wilds, HandResultType Result);
};

}  // namespace casino::poker
