// The cards of a hand, counted once, so that any number of categories can be tried on it without looking at
// the cards again.
#pragma once

#include <array>
#include <bit>
#include <cstdint>

#include "poker/cards/EvaluationCode.h"

namespace casino::poker {

// A set of ranks, four bits per rank. The spacing leaves room to count: see RankCounts.
using RankSet = std::uint64_t;

constexpr RankSet Rank(int rank) { return RankSet{8} << 4 * (rank + 1); }
constexpr int RankOf(RankSet oneRank) { return std::countr_zero(oneRank) / 4 - 1; }
constexpr RankSet Ranks(int lowest, int highest) {
    RankSet ranks = 0;
    for (int rank = lowest; rank <= highest; ++rank) ranks |= Rank(rank);
    return ranks;
}

inline constexpr RankSet noCard = Rank(NULL_CARD);
inline constexpr RankSet jokerRank = Rank(C_A + 1);  // of a joker that is not wild
inline constexpr RankSet wildRank = Rank(C_A + 2);   // of a group made of wild cards alone
inline constexpr RankSet anyRank = ~RankSet{0};

// How often each rank occurs among up to six cards.
class RankCounts {
public:
    constexpr void Add(RankSet rank) { counts += rank >> 3; }

    // The ranks that occur at least that many times, 1 to 6: for those, the addition carries into the highest
    // of their bits.
    constexpr RankSet AtLeast(int times) const { return (counts + (8 - times) * eachRank) & (8 * eachRank); }

private:
    static constexpr std::uint64_t eachRank = 0x1111'1111'1111'1111;
    std::uint64_t counts = 0;
};

struct HandTally {
    int wilds = 0;
    unsigned traits = 0;            // of the hand as a whole: the HandTrait bits of CategoryRules.h
    RankCounts naturals;            // the cards that are not wild
    RankCounts dealt;               // every card, by its own rank
    std::array<int, 6> codes = {};  // by position

    // The ranks of which the hand can make that many alike, wild cards filling in.
    constexpr RankSet Alike(int count) const {
        const int needed = count - wilds;
        return needed <= 0 ? wildRank : naturals.AtLeast(needed) & ~noCard;
    }
};

constexpr RankSet Highest(RankSet ranks) { return std::bit_floor(ranks); }

}  // namespace casino::poker
