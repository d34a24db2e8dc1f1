// Finds the picture of a card in the house's pack. Each card has a full face, and a small one that is only
// rank and suit.
#pragma once

#include <string>

#include "poker/cards/Card.h"

namespace casino::poker {

// Reels show the full faces.
enum class CardType : uint8_t { Main, Mini, Spin };

class CardSpriteAtlasBinding {
public:
    // "cards/main/TwoWildHearts". Only twos have a wild face: the joker always says that it is wild.
    static std::string GetCardSprite(CardType type, Card::Value value, Card::Suit suit, bool wild) {
        return (type == CardType::Mini ? "cards/mini/" : "cards/main/") +
               GetSpriteName(value, suit, wild && value == Card::Value::Two);
    }
};

inline std::string CardFace(const Card& card, CardType type, bool wild) {
    return CardSpriteAtlasBinding::GetCardSprite(type, card.GetValue(), card.GetSuit(), wild);
}

}  // namespace casino::poker
