#include "poker/games/bonuses/ravensel/RVS_Rules.h"

#include <map>

#include "poker/cards/EvaluationCode.h"

namespace casino::poker {

std::optional<int> FrenzyRank(std::span<const int, 5> cards) {
    std::map<int, int> counts;
    for (const int card : cards) ++counts[card % ranksInSuit];
    for (const auto& [rank, count] : counts)
        if (count == 3 && counts.size() == 3) return rank;
    return std::nullopt;
}

FrenzyLadder FrenzyLadderFor(GameFamily family, int hands) {
    using enum GameFamily;
    // clang-format off
    static const std::map<int, ByFamily<FrenzyLadder>> ladders{
        {3, {{{F0SF0, F0SF1, F0SF3, F0SF4}, {5, {2, 2, 1, 1, 1}}},
             {{F1SF0, F1SF1},               {4, {1, 1, 5, 3, 1}}},
             {{F1SF2},                      {4, {1, 1, 5, 3, 2}}},
             {{F2SF0, F2SF1, F2SF2, F2SF3}, {3, {4, 3, 2, 1, 1}}},
             {{F3SF1, F3SF2, F3SF3},        {2, {1, 1, 1, 4, 3}}},
             {{F4SF1, F4SF2, F4SF3, F4SF4}, {3, {4, 2, 1, 2, 1}}},
             {{F7SF0_250800, F7SF1_250800, F7SF2_250800, F7SF3_250800}, {3, {3, 2, 3, 1, 1}}}}},
        {5, {{{F0SF0, F0SF1, F0SF3, F0SF4}, {8, {1, 1, 2, 11, 6}}},
             {{F1SF0, F1SF1, F1SF2},        {8, {15, 12, 10, 78, 10}}},
             {{F2SF0, F2SF1, F2SF2},        {5, {1, 1, 4, 2, 1}}},
             {{F2SF3},                      {5, {1, 1, 4, 3, 1}}},
             {{F3SF1, F3SF2, F3SF3},        {6, {3, 1, 1, 4, 3}}},
             {{F4SF1, F4SF2, F4SF3, F4SF4}, {5, {1, 1, 1, 1, 2}}},
             {{F7SF0_250800, F7SF1_250800, F7SF2_250800, F7SF3_250800}, {6, {2, 3, 2, 1, 1}}}}},
        {10, {{{F0SF0, F0SF1, F0SF3, F0SF4}, {20, {1, 1, 1, 1, 1}}},
              {{F1SF0, F1SF1},               {18, {1, 1, 1, 1, 4}}},
              {{F1SF2},                      {20, {4, 3, 1, 1, 1}}},
              {{F2SF0, F2SF2},               {11, {1, 1, 1, 1, 9}}},
              {{F2SF1},                      {11, {1, 1, 1, 1, 8}}},
              {{F2SF3},                      {11, {1, 1, 1, 1, 15}}},
              {{F3SF1, F3SF2, F3SF3},        {13, {1, 1, 1, 1, 4}}},
              {{F4SF1, F4SF2, F4SF3, F4SF4}, {11, {1, 1, 1, 1, 23}}},
              {{F7SF0_250800, F7SF1_250800, F7SF2_250800, F7SF3_250800}, {13, {1, 3, 2, 2, 2}}}}},
    };
    // clang-format on
    const auto forHands = ladders.find(hands);
    const FrenzyLadder* ladder = forHands == ladders.end() ? nullptr : forHands->second.Find(family);
    return ladder ? *ladder : FrenzyLadder{};
}

}  // namespace casino::poker
