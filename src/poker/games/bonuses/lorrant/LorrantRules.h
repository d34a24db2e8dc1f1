// Lorrant's six bonus results: which of them a hold can still make, and what a number of hits is awarded.
#pragma once

#include <array>
#include <span>

#include "poker/cards/HandResultType.h"

namespace casino::poker::lorrant {

inline constexpr int displayCount = 6;

// One bonus result with its award: a fixed sum for each hit. From topCount hits on, the award is twice the
// sum for topCount hits.
struct LorrantHandResultData {
    HandResultType handResult = HandResultType::Nothing;
    int perHit = 0;
    int topCount = 0;

    bool IsTopBonus(int hits) const { return hits >= topCount; }
    int GetWinning(int hits) const { return IsTopBonus(hits) ? 2 * topCount * perHit : hits * perHit; }
};

// In the order of the displays.
using LorrantBonusData = std::array<LorrantHandResultData, displayCount>;
using Eligible = std::array<bool, displayCount>;

// For a table of 10, 25 or 100 hands.
LorrantBonusData BonusDataFor(bool areDeucesWild, int hands);

// Bit 0 of the hold is the first card. These are the house's rules, and not quite what a draw can make: two
// aces with a third card play for no full house, and five held cards for nothing.
Eligible EligibleAfter(std::span<const int, 5> dealt, unsigned hold, bool areDeucesWild);

// The result as the displays know it: four aces apart, and all other fours, or fives, as one.
HandResultType BonusResultOf(HandResultType result, std::span<const int> cards, bool areDeucesWild);

// Short enough for a display.
const char* NameOf(HandResultType bonusResult);

}  // namespace casino::poker::lorrant
