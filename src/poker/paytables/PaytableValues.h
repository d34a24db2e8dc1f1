// The built-in pay tables, one for nearly every pay scale.
#pragma once

#include <span>

#include "foundation/catalogue/GameFamily.h"
#include "poker/paytables/PaytableValue.h"

namespace casino::poker {

// The rows of a pay scale, in the order in which a hand is tested against them; none when it has no table.
// Games with colour hands test those after their one-suit counterparts, so that a flush stays a flush.
std::span<const PaytableValue> GetPaytable(GameFamily family);

// What a hand stakes to play for every row at its best: the maximum bet of five credits, and the bonus bet
// where some rows need one. A return percentage is a share of this.
int GetHighestStake(GameFamily family);

constexpr bool AreDeucesWild(GameType type) {
    return type == GameType::Deuces || type == GameType::DeucesWildBonus;
}

// The natural four of a kind that a Jorvask one stands for, and is paid as; any other result is itself.
constexpr HandResultType NaturalOf(HandResultType result) {
    using enum HandResultType;
    switch (result) {
        case FourOfAKind_JV:
            return FourOfAKind;
        case FourOfAKind_234JV:
            return FourOfAKind_234;
        case FourOfAKind_5ThruKJV:
            return FourOfAKind_5ThruK;
        default:
            return result;
    }
}

}  // namespace casino::poker
