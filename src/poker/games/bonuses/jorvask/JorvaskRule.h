// On a hand that bets six credits, three twos to tens whose two other cards add up to their rank pay as four
// of a kind. The evaluator finds them; this is what the games need to show them.
#pragma once

#include "poker/cards/Card.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

inline constexpr int jorvaskBet = 6;

// The four of a kind that a Jorvask result stands for; any other result is itself.
constexpr HandResultType NaturalOf(HandResultType result) {
    using enum HandResultType;
    return result == FourOfAKind_JV         ? FourOfAKind
           : result == FourOfAKind_234JV    ? FourOfAKind_234
           : result == FourOfAKind_5ThruKJV ? FourOfAKind_5ThruK
                                            : result;
}

constexpr bool IsJorvask(HandResultType result) { return NaturalOf(result) != result; }

// What a card adds to the sum: an ace counts 1.
inline int JorvaskValue(const Card& card) {
    return card.GetValue() == Card::Value::Ace ? 1 : card.ToEval() % 13 + 2;
}

}  // namespace casino::poker
