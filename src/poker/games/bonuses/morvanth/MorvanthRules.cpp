#include "poker/games/bonuses/morvanth/MorvanthRules.h"

#include <algorithm>
#include <map>

#include "engine/core/Random.h"
#include "poker/paytables/ByFamily.h"

namespace casino::poker {

namespace {

using enum GameFamily;
using enum HandResultType;
using Levels = std::map<HandResultType, int>;

constexpr int lowestLevel = 2;

Levels Plain(int four, int fullHouse, int flush, int straight, int three) {
    return {{FourOfAKind, four},  {FullHouse, fullHouse}, {Flush, flush},
            {Straight, straight}, {ThreeOfAKind, three},  {TwoPair, 3}};
}

Levels Wild(int wildRoyal, int five, int fullHouse, int flush, int straight) {
    return {{RoyalFlush_Wild, wildRoyal}, {FiveK, five},  {StraightFlush, 7},  {FourOfAKind, 6},
            {FullHouse, fullHouse},       {Flush, flush}, {Straight, straight}};
}

int BonusLevel(GameFamily family, HandResultType dealt) {
    // Every other paying result has the lowest level.
    // clang-format off
    static const ByFamily<Levels> levels{
        {{F0SF1}, Plain(2, 9, 8, 6, 4)},
        {{F0SF3}, Plain(2, 9, 8, 7, 4)},
        {{F0SF4, F0SF5}, Plain(4, 9, 8, 7, 4)},
        {{F1SF1}, Plain(2, 7, 5, 5, 5)},
        {{F1SF2}, Plain(2, 7, 6, 5, 5)},
        {{F2SF1, F2SF2, F3SF3, F3SF7, F4SF2, F4SF3}, Plain(2, 7, 6, 5, 4)},
        {{F2SF3, F2SF4}, Plain(3, 7, 6, 5, 4)},
        {{F3SF2}, Plain(2, 8, 6, 5, 4)},
        {{F4SF4, F4SF5}, Plain(2, 7, 7, 5, 4)},
        {{F7SF1, F7SF2, F7SF3, F7SF4}, Plain(2, 6, 5, 4, 4)},
        {{F9SF3, F9SF6}, Wild(9, 8, 5, 4, 3)},
        {{F9SF7}, Wild(9, 7, 5, 4, 3)},
        {{F10SF2}, Wild(2, 2, 5, 3, 3)},
        {{F10SF3}, Wild(2, 2, 4, 3, 3)},
        {{F10SF4}, Wild(2, 2, 5, 3, 2)}};
    // clang-format on
    const Levels& raised = levels.Of(family);
    const auto found = raised.find(dealt);
    return found == raised.end() ? lowestLevel : found->second;
}

}  // namespace

MorvanthAward GetBonusHandsNumber(GameFamily family, HandResultType dealt, int mainHands) {
    if (dealt == Nothing) return {};
    const int steps = BonusLevel(family, dealt) - 1;
    const int hands = mainHands == 3 || mainHands == 5 ? 3 * std::min(steps, 3) : 9;
    const int total = std::max(mainHands * steps, hands);
    return {hands, total, std::min(mainHands, total - hands + 1)};
}

std::vector<int> MorvanthAward::DrawMultipliers() const {
    std::vector<int> multipliers;
    for (int left = total, after = hands - 1; after >= 0; --after) {
        // The upper bound is drawn only where no other number will do.
        multipliers.push_back(
            engine::TheRandom().Range(std::max(1, left - highest * after), std::min(highest, left - after)));
        left -= multipliers.back();
    }
    engine::TheRandom().Shuffle(std::span(multipliers));
    return multipliers;
}

}  // namespace casino::poker
