#include "poker/games/bonuses/yarrowen/DealTables.h"

namespace casino::poker {

std::span<const DealRow> GetDealTable(GameType type) {
    using enum HandResultType;
    // clang-format off
    static constexpr DealRow doubleBonus[]{
        {RoyalFlush, 4000, 4}, {StraightFlush, 1000, 36},
        {FourOfAKind_Aces, 1000, 48}, {FourOfAKind_234, 600, 144}, {FourOfAKind_5ThruK, 400, 432},
        {FullHouse, 60, 3'744}, {Flush, 40, 5'108}, {Straight, 20, 10'200},
        {ThreeOfAKind, 8, 54'912}, {TwoPair, 5, 123'552}, {QB, 2, 253'440}};
    static constexpr DealRow doubleDoubleBonus[]{
        {RoyalFlush, 4000, 4}, {StraightFlush, 1000, 36},
        {FourOfAKind_AceKicker, 2000, 12}, {FourOfAKind_234Kicker, 1000, 36},
        {FourOfAKind_Aces, 1000, 36}, {FourOfAKind_234, 500, 108}, {FourOfAKind_5ThruK, 375, 432},
        {FullHouse, 60, 3'744}, {Flush, 40, 5'108}, {Straight, 20, 10'200},
        {ThreeOfAKind, 8, 54'912}, {TwoPair, 5, 123'552}, {QB, 2, 253'440}};
    static constexpr DealRow tripleDoubleBonus[]{
        {RoyalFlush, 4000, 4}, {StraightFlush, 1000, 36},
        {FourOfAKind_AceKicker, 4000, 12}, {FourOfAKind_234Kicker, 2000, 36},
        {FourOfAKind_Aces, 800, 36}, {FourOfAKind_234, 400, 108}, {FourOfAKind_5ThruK, 275, 432},
        {FullHouse, 60, 3'744}, {Flush, 40, 5'108}, {Straight, 20, 10'200},
        {ThreeOfAKind, 8, 54'912}, {TwoPair, 5, 123'552}, {QB, 2, 253'440}};
    static constexpr DealRow deuces[]{
        {RoyalFlush_NoWild, 4000, 4}, {FourW, 1000, 48}, {RoyalFlush_Wild, 250, 480}, {FiveK, 150, 624},
        {StraightFlush, 50, 2'068}, {FourOfAKind, 10, 31'552},
        {FullHouse, 8, 12'672}, {Flush, 6, 14'472}, {Straight, 4, 62'232},
        {ThreeOfAKind, 2, 355'080}, {TwoPair, 2, 95'040}, {QB, 1, 548'928}};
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

double DealReturn(std::span<const DealRow> rows) {
    constexpr double allDeals = 2'598'960;
    double paid = 0;
    for (const DealRow& row : rows) paid += row.pay * row.deals;
    return paid / allDeals;
}

}  // namespace casino::poker
