// Which deals start Mendrix's hunt for the royal flush, in which suit, and what its bonus hands pay.
#pragma once

#include <optional>
#include <span>

#include "poker/cards/Card.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

inline bool IsRoyalOf(Card::Suit suit, const Card& card) { return card.IsRoyal() && card.GetSuit() == suit; }

// The suit with the most royal cards, from two on; between two pairs, the more promising one.
std::optional<Card::Suit> ChooseRoyalSuit(std::span<const Card> dealt, bool areDeucesWild);

// A multiple of what five credits win, and for a natural royal flush an award of its own.
int MendrixBonusPay(const Paytable& paytable, HandResultType result);

}  // namespace casino::poker
