// A card that is seen only on its way from one place of the table to another, in a low arc, growing or
// shrinking from the size of the one to that of the other. Places of hands stay where they are:
//
//     flying->SetCard(card, CardFace(card, CardType::Main, false));  // else it shows its back
//     co_await flying->Fly(*pack, place->Object(), 0.4f);
#pragma once

#include "engine/core/Tween.h"
#include "poker/framework/views/CardPicture.h"

namespace casino::poker {

class FlyingCard : public CardPicture {
public:
    // It takes the place of a flight that is under way, and hides the card at its end, also when completed.
    engine::Tween Fly(const engine::SceneObject& from, const engine::SceneObject& to, float seconds);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Rect PlaceOf(const engine::SceneObject& other) const;

    float arc = 60;  // how far it rises above the straight way
};

}  // namespace casino::poker
