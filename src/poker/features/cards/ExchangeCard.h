// Changes a dealt card before the draw.
#pragma once

#include "poker/cards/Card.h"

namespace casino::poker {

// On every hand that has a card there. A hold stays, and the old card goes under its pack. Hand 0 has the
// result of its new cards, which is not shown yet.
void ExchangeCard(int slot, const Card& card);
// Names hand 0's result and its pay, as after a deal: not once the player has begun to hold.
void ShowExchangedResult();

}  // namespace casino::poker
