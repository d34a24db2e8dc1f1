// Tavrin High's numbers: which cards bring the stack, and how high it is.
#pragma once

#include "poker/cards/Card.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

constexpr Card::Value BonusCardRank(GameType type) {
    return AreDeucesWild(type) ? Card::Value::Two : Card::Value::Ace;
}

// The height of the stack for this many trigger cards; 0 unless there are two or three. Drawn trigger cards
// stick, so the more four of them pay, the lower the stack.
constexpr int GetBonusHandsForHeld(GameType type, int held) {
    const auto stack = [held](int forTwo, int forThree) {
        return held == 2 ? forTwo : held == 3 ? forThree : 0;
    };
    switch (type) {
        case GameType::Bonus:
            return stack(7, 10);
        case GameType::BonusDeluxe:
            return stack(7, 9);
        case GameType::DoubleBonus:
            return stack(4, 9);
        case GameType::DoubleDoubleBonus:
            return stack(3, 7);
        case GameType::TripleDoubleBonus:
            return stack(2, 5);
        case GameType::Deuces:
            return stack(3, 8);
        case GameType::DeucesWildBonus:
            return stack(3, 6);
        default:
            return stack(14, 15);
    }
}

}  // namespace casino::poker
