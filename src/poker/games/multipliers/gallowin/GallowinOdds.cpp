#include "poker/games/multipliers/gallowin/GallowinOdds.h"

#include "engine/core/Random.h"
#include "poker/paytables/ByFamily.h"

namespace casino::poker {

const GallowinOdds& GallowinOdds::Of(GameFamily family) {
    using enum GameFamily;
    // clang-format off
    static const ByFamily<GallowinOdds> odds{
        {{F0SF1, F0SF3},        {{27, 56, 74, 81, 85, 89, 93, 96, 99}, {59, 78, 85, 89, 92, 95, 97, 99}}},
        {{F0SF4},               {{26, 55, 73, 81, 85, 89, 93, 96, 99}, {57, 77, 85, 89, 92, 95, 97, 99}}},
        {{F1SF1},               {{26, 56, 75, 81, 85, 89, 93, 96, 99}, {59, 78, 85, 89, 92, 95, 97, 99}}},
        {{F1SF2},               {{25, 55, 75, 81, 85, 89, 93, 96, 99}, {56, 79, 85, 89, 92, 95, 97, 99}}},
        {{F2SF1, F2SF2, F2SF3}, {{29, 59, 75, 81, 85, 89, 93, 96, 99}, {63, 80, 85, 89, 92, 95, 97, 99}}},
        {{F3SF2, F3SF3},        {{28, 57, 75, 81, 85, 89, 93, 96, 99}, {61, 79, 85, 89, 92, 95, 97, 99}}},
        {{F4SF2},               {{28, 58, 75, 82, 86, 90, 93, 96, 99}, {62, 82, 86, 89, 92, 95, 97, 99}}},
        {{F4SF3},               {{29, 59, 76, 82, 86, 90, 93, 96, 99}, {65, 82, 86, 89, 92, 95, 97, 99}}},
        {{F4SF4},               {{27, 57, 76, 82, 86, 90, 93, 96, 99}, {61, 82, 86, 89, 92, 95, 97, 99}}},
        {{F7SF1, F7SF2, F7SF3}, {{32, 60, 76, 82, 86, 90, 93, 96, 99}, {69, 82, 86, 89, 92, 95, 97, 99}}},
        {{F9SF2},               {{28, 58, 76, 81, 85, 89, 93, 96, 99}, {62, 80, 85, 89, 92, 95, 97, 99}}},
        {{F9SF3},               {{28, 57, 75, 81, 85, 90, 93, 96, 99}, {61, 79, 85, 89, 92, 95, 97, 99}}},
        {{F9SF5},               {{28, 58, 77, 82, 86, 90, 93, 96, 99}, {66, 81, 85, 89, 92, 95, 97, 99}}},
        {{F10SF2},              {{28, 60, 77, 82, 86, 90, 93, 96, 99}, {66, 82, 86, 89, 92, 95, 97, 99}}},
        {{F10SF3},              {{28, 63, 78, 82, 86, 90, 93, 96, 99}, {70, 82, 86, 89, 92, 95, 97, 99}}},
        {{F10SF4},              {{28, 62, 78, 82, 86, 90, 93, 96, 99}, {69, 82, 86, 89, 92, 95, 97, 99}}},
    };
    // clang-format on
    return odds.Of(family);
}

int GallowinOdds::MultiplierAt(int hand, int draw) const {
    if (hand == 0) return multipliers.at(std::ranges::lower_bound(mainHand, draw) - mainHand.begin());
    return multipliers.at(std::ranges::lower_bound(otherHands, draw) - otherHands.begin() + 1);
}

int GallowinOdds::getRandomMultiplier(int hand) const {
    return MultiplierAt(hand, engine::TheRandom().Range(0, draws));
}

double GallowinOdds::Average(int hand) const {
    double sum = 0;
    for (int draw = 0; draw < draws; ++draw) sum += MultiplierAt(hand, draw);
    return sum / draws;
}

}  // namespace casino::poker
