// One place of the pick board: a card with the credits that it pays, and the back that covers both.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "poker/cards/Card.h"

namespace casino::poker {

class CardBackCredits : public engine::Component {
public:
    engine::Ref<engine::Button> back;

    void SetCard(const Card& newCard, int newCredits);
    const Card& GetCard() const { return card; }
    int GetCredits() const { return credits; }

    // Shown is before the shuffle; Missed is what was not picked.
    enum class Look { Shown, Covered, Picked, Missed };
    Look GetLook() const { return look; }
    void SetLook(Look newLook);
    // The same, but the card turns over.
    void TurnTo(Look newLook);

protected:
    void Describe(engine::Fields& fields) override;

private:
    void Dress();

    Card card{Card::Value::Joker, Card::Suit::Spades};
    int credits = 0;
    Look look = Look::Shown;
    engine::Ref<engine::SceneObject> front, light;
    engine::Ref<engine::Picture> face;
    engine::Ref<engine::Label> amount;
};

}  // namespace casino::poker
