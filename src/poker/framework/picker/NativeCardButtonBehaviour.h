// One card of the card picker.
#pragma once

#include "engine/ui/Button.h"
#include "poker/cards/Card.h"

namespace casino::poker {

class NativeCardButtonBehaviour : public engine::Button {
public:
    int CardPosition = 0;  // in the row of its suit, from the two to the ace
    Card::Suit CardSuit = Card::Suit::Clubs;
};

}  // namespace casino::poker
