#include "poker/games/bonuses/tolvane/BonusDeck.h"

#include <algorithm>

namespace casino::poker {

std::vector<Card> BonusDeck::Deck() {
    using enum Card::Suit;
    std::vector<Card> deck{{Card::Value::Joker, Spades}};
    for (int value = static_cast<int>(Card::Value::Ace); value <= static_cast<int>(Card::Value::King);
         ++value)
        for (const Card::Suit suit : {Spades, Hearts, Clubs, Diamonds})
            deck.emplace_back(static_cast<Card::Value>(value), suit);
    return deck;
}

int BonusDeck::GetCredits(Card::Value value, GameType gameMode) {
    using enum GameType;
    struct Row {
        GameType type;
        int ace, twoToFour, other;
    };
    // clang-format off
    constexpr Row rows[] = {
        {Jacks,             400, 280, 200},
        {BonusDeluxe,       400, 245, 205},
        {Bonus,             400, 260, 200},
        {DoubleBonus,       400, 260, 200},
        {DoubleDoubleBonus, 400, 235, 200},
        {TripleDoubleBonus, 400, 290, 200},
        {Deuces,            500, 360, 200},
    };
    // clang-format on
    constexpr int joker = 4000;

    if (value == Card::Value::Joker) return joker;
    const Row* row = std::ranges::find(rows, gameMode, &Row::type);
    if (row == std::end(rows)) return 0;
    return value == Card::Value::Ace ? row->ace : value <= Card::Value::Four ? row->twoToFour : row->other;
}

}  // namespace casino::poker
