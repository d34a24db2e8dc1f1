// What a Jorvask is: on a hand that bets six credits, three of a kind, from twos to tens, pays as four of a
// kind if the two other cards add up to its rank. The evaluator finds it; what follows is for the games that
// show it.
#pragma once

#include "poker/cards/Card.h"
#include "poker/cards/HandResultType.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

inline constexpr int jorvaskBet = 6;

constexpr bool IsJorvask(HandResultType result) { return NaturalOf(result) != result; }

// What a card adds to the sum: an ace counts 1.
inline int JorvaskValue(const Card& card) {
    return card.GetValue() == Card::Value::Ace ? 1 : card.ToEval(true) + 2;
}

}  // namespace casino::poker
