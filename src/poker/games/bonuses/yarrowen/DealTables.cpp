#include "poker/games/bonuses/yarrowen/DealTables.h"

namespace casino::poker {

std::span<const PaytableValue> GetDealTable(GameType type) {
    using enum HandResultType;
    // clang-format off
    static constexpr PaytableValue doubleBonus[]{
        {RoyalFlush, 4000}, {StraightFlush, 1000},
        {FourOfAKind_Aces, 1000}, {FourOfAKind_234, 600}, {FourOfAKind_5ThruK, 400},
        {FullHouse, 60}, {Flush, 40}, {Straight, 20},
        {ThreeOfAKind, 8}, {TwoPair, 5}, {QB, 2}};
    static constexpr PaytableValue doubleDoubleBonus[]{
        {RoyalFlush, 4000}, {StraightFlush, 1000},
        {FourOfAKind_AceKicker, 2000}, {FourOfAKind_234Kicker, 1000},
        {FourOfAKind_Aces, 1000}, {FourOfAKind_234, 500}, {FourOfAKind_5ThruK, 375},
        {FullHouse, 60}, {Flush, 40}, {Straight, 20},
        {ThreeOfAKind, 8}, {TwoPair, 5}, {QB, 2}};
    static constexpr PaytableValue tripleDoubleBonus[]{
        {RoyalFlush, 4000}, {StraightFlush, 1000},
        {FourOfAKind_AceKicker, 4000}, {FourOfAKind_234Kicker, 2000},
        {FourOfAKind_Aces, 800}, {FourOfAKind_234, 400}, {FourOfAKind_5ThruK, 275},
        {FullHouse, 60}, {Flush, 40}, {Straight, 20},
        {ThreeOfAKind, 8}, {TwoPair, 5}, {QB, 2}};
    static constexpr PaytableValue deuces[]{
        {RoyalFlush_NoWild, 4000}, {FourW, 1000}, {RoyalFlush_Wild, 250}, {FiveK, 150},
        {StraightFlush, 50}, {FourOfAKind, 10},
        {FullHouse, 8}, {Flush, 6}, {Straight, 4},
        {ThreeOfAKind, 2}, {TwoPair, 2}, {QB, 1}};
    // clang-format on
    switch (type) {
        case GameType::DoubleBonus:
            return doubleBonus;
        case GameType::DoubleDoubleBonus:
            return doubleDoubleBonus;
        case GameType::TripleDoubleBonus:
            return tripleDoubleBonus;
        case GameType::Deuces:
            return deuces;
        default:
            return {};
    }
}

}  // namespace casino::poker
