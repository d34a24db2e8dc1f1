// What starts a frenzy in Ravensel, and how many extra hands it brings.
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "poker/paytables/ByFamily.h"

namespace casino::poker {

// The rank of which there are exactly three, unless the other two cards are a pair. By evaluation codes.
std::optional<int> FrenzyRank(std::span<const int, 5> cards);

struct FrenzyLadder {
    int fewest = 0;
    std::vector<int> weights{1};  // for the fewest extra hands, for one more, and so on

    int Most() const { return fewest + static_cast<int>(weights.size()) - 1; }
};

// For 3, 5 or 10 main hands. Any other table or number gets no extra hands.
FrenzyLadder FrenzyLadderFor(GameFamily family, int hands);

}  // namespace casino::poker
