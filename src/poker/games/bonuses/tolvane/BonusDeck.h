// The 53 cards of Tolvane's pick board, and what each of them pays.
#pragma once

#include <vector>

#include "foundation/catalogue/GameFamily.h"
#include "poker/cards/Card.h"

namespace casino::poker {

class BonusDeck {
public:
    static constexpr int size = 53;

    // The joker, then rank by rank from the aces up to the kings: those that pay most come first.
    static std::vector<Card> Deck();
    // 0 for all but the joker in a game type that has no bonus.
    static int GetCredits(Card::Value value, GameType gameMode);
};

}  // namespace casino::poker
