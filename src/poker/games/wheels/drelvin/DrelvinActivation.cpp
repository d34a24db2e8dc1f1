#include "poker/games/wheels/drelvin/DrelvinActivation.h"

#include <algorithm>
#include <initializer_list>

#include "engine/Numbers.h"

namespace casino::poker {

WheelType DrelvinActivation::GetBonusActivation(HandResultType dealt, bool areDeucesWild) {
    using enum HandResultType;
    const auto isOneOf = [dealt](std::initializer_list<HandResultType> results) {
        return std::ranges::count(results, dealt) > 0;
    };
    if (areDeucesWild) {
        if (isOneOf({RoyalFlush_Wild, FiveOfAKind_Aces, FiveOfAKind_3Thru5, FiveOfAKind_6ThruK, FiveK_1Deuce,
                     FiveK, StraightFlush}))
            return WheelType::Gold;
        if (dealt == FourOfAKind) return WheelType::Silver;
        return isOneOf({FullHouse, Flush, Straight}) ? WheelType::Bronze : WheelType::None;
    }
    if (isOneOf({FourOfAKind_AceKicker, FourOfAKind_234Kicker, FourOfAKind_Aces, FourOfAKind_234,
                 FourOfAKind_5ThruK, FourOfAKind_2ThruT, FourOfAKind, FullHouse}))
        return WheelType::Gold;
    if (isOneOf({Flush, Straight})) return WheelType::Silver;
    return dealt == ThreeOfAKind ? WheelType::Bronze : WheelType::None;
}

DrelvinActivation::BySegment DrelvinActivation::GetPrizes(WheelType type, bool areDeucesWild) {
    constexpr int percentOfBronze[]{0, 100, 250, 1000};
    // Wild deuces bring the wheels more often.
    const int percent = percentOfBronze[static_cast<size_t>(type)] * (areDeucesWild ? 7 : 10) / 10;
    BySegment prizes{300, 200, 150, 120, 100, 80, 60, 50, 40, 30, 20};
    for (int& prize : prizes) prize = engine::RoundToMoney(prize * percent / 100.0);
    return prizes;
}

}  // namespace casino::poker
