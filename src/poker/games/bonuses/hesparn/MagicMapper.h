// Turns the magic cards of a hand into the real cards that make its result without them.
#pragma once

#include <array>

#include "poker/cards/Card.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

// Magic cards are jokers, and lie in the last places.
using MagicHand = std::array<Card, 5>;

constexpr bool IsMagic(const Card& card) { return card.GetValue() == Card::Value::Joker; }

// The result is what the hand makes with its magic cards wild. Where that is Nothing, they stay as they are.
// Of several ranks that would do, one that the player has held is preferred.
MagicHand MapMagicCards(const MagicHand& hand, HandResultType result, bool areDeucesWild);

}  // namespace casino::poker
