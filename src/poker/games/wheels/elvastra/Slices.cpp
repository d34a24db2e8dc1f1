#include "poker/games/wheels/elvastra/Slices.h"

#include <algorithm>

#include "poker/cards/EvaluationCode.h"

namespace casino::poker::elvastra {

Earned pickSegmentAmount(std::span<const int, 5> dealt) {
    using ByRank = std::array<int, ranksInSuit>;
    // clang-format off
    //                              2     3     4     5     6     7     8     9    10     J     Q     K     A
    constexpr ByRank fourOfAKind {1500, 1550, 1600, 1650, 1700, 1750, 1800, 1900, 2000, 2500, 3000, 3500, 4000};
    constexpr ByRank fullHouse   { 500,  550,  600,  650,  700,  800,  900, 1000, 1100, 1200, 1300, 1400, 1500};
    constexpr ByRank flush       {   0,    0,    0,    0,    0,  800, 1000, 1100, 1200, 1300, 1400, 1500, 1600};
    constexpr ByRank straight    {   0,    0,    0,  800,  825,  850,  900,  925,  950,  975, 1000, 1100, 1200};
    constexpr ByRank threeOfAKind{ 500,  525,  550,  575,  600,  625,  650,  675,  700,  725,  750,  775,  800};
    // clang-format on

    ByRank ofRank{};
    int lowest = C_A, highest = C_2;
    for (const int code : dealt) {
        ++ofRank[code % ranksInSuit];
        lowest = std::min(lowest, code % ranksInSuit);
        highest = std::max(highest, code % ranksInSuit);
    }
    const auto mostOften = std::ranges::max_element(ofRank) - ofRank.begin();
    const int alike = ofRank[mostOften];
    if (alike == 4) return {fourOfAKind[mostOften], true};
    if (alike == 3 && std::ranges::count(ofRank, 2) > 0) return {fullHouse[mostOften], true};
    if (alike == 3) return {threeOfAKind[mostOften], false};
    if (alike == 2) return {};

    const bool isFlush =
        std::ranges::all_of(dealt, [&](int code) { return code / ranksInSuit == dealt[0] / ranksInSuit; });
    const bool isAceLow = highest == C_A && std::count(ofRank.begin(), ofRank.begin() + C_6, 1) == 4;
    const bool isStraight = isAceLow || highest - lowest == 4;
    if (isFlush && isStraight) return {highestSlice, true};
    if (isFlush) return {flush[highest], false};
    return {isStraight ? straight[isAceLow ? C_5 : highest] : 0, false};
}

}  // namespace casino::poker::elvastra
