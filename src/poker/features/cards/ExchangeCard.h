// Changes a dealt card before the draw.
#pragma once

#include "poker/cards/Card.h"

namespace casino::poker {

// Puts the card into this slot of every hand that has a card there. A hold stays, and the old card goes to
// the bottom of its pack. Hand 0 gets the result of its new cards, but does not show it yet. The trainer then
// judges the new hand.
void ExchangeCard(int slot, const Card& card);
// Shows hand 0's result and what it pays, as after a deal. Does nothing once the player has begun to hold.
void ShowExchangedResult();

}  // namespace casino::poker
