// All sets of up to five cards of a pack, sorted into kinds: two sets are of a kind when an exchange of suits
// turns one into the other. The 2,598,960 hands are of 134,459 kinds.
#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "poker/paytables/HoldWorth.h"

namespace casino::poker {

class CardSets {
public:
    using Set = std::uint64_t;  // one bit per code
    struct Kind {
        Set example;
        int count;
    };

    // Made at the first call, and never changed.
    static const CardSets& Of(int packSize, HoldWorth::Suits suits);
    CardSets(int packSize, HoldWorth::Suits suits);

    // The place of a set among those of its size, numbered as in Choose.h.
    static std::int64_t PlaceOf(Set set);
    // In rising order; the unused places stay 0.
    static std::array<int, handSize + 1> CardsOf(Set set);

    int packSize;
    // Both by the number of cards.
    std::array<std::vector<Kind>, handSize + 1> kinds;
    std::array<std::vector<std::uint32_t>, handSize + 1> kindAt;  // by place
};

}  // namespace casino::poker
