// On a hand that bets six credits, three twos to tens whose two other cards add up to their rank pay as four
// of a kind. The evaluator finds them; this is what the games need to show them.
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
