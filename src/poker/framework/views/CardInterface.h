// Puts one fixed card on the picture of its object, as on a help page or a button of the card picker.
#pragma once

#include "engine/core/Component.h"
#include "poker/framework/views/CardSpriteAtlasBinding.h"

namespace casino::poker {

class CardInterface : public engine::Component {
public:
    CardType cardType = CardType::Main;
    Card::Value rank = Card::Value::Ace;
    Card::Suit suit = Card::Suit::Clubs;
    bool wild = false;

    void InitialiseCard();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override { InitialiseCard(); }
};

}  // namespace casino::poker
