#include "poker/games/bonuses/ismeral/FreeGames.h"

#include <algorithm>

#include "foundation/WeightedValuePicker.h"

namespace casino::poker {

namespace ismeral {

Award Award::Draw() {
    return {awardedGames[DrawByWeight(gameWeights)], awardedMultipliers[DrawByWeight(multiplierWeights)]};
}

int FreeGames::Add(Award award) {
    if (IsCapped()) return 0;
    if (total + award.games <= mostGames) total = played + award.games;
    for (int place = 0; place < Left(); ++place)
        multipliers[place] = std::min(multipliers[place] + award.multiplier, highestMultiplier);
    return Left();
}

int FreeGames::Play() {
    const int multiplier = multipliers.front();
    *std::shift_left(multipliers.begin(), multipliers.end(), 1) = 0;
    ++played;
    return multiplier;
}

}  // namespace ismeral

}  // namespace casino::poker
