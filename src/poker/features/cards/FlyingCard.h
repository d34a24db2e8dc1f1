// A card that is seen only while it flies from one place of the table to another. It moves in a low arc, and
// grows or shrinks to the size of the place where it lands. The cards of the hands themselves never move:
//
//     flying->SetCard(card, CardFace(card, CardType::Main, false));  // else it shows its back
//     co_await flying->Fly(*pack, place->Object(), 0.4f);
#pragma once

#include "engine/core/Tween.h"
#include "poker/framework/views/CardPicture.h"

namespace casino::poker {

class FlyingCard : public CardPicture {
public:
    // Replaces a flight that is under way, and hides the card at its end, even when cut short by Complete.
    engine::Tween Fly(const engine::SceneObject& from, const engine::SceneObject& to, float seconds);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Rect PlaceOf(const engine::SceneObject& other) const;

    float arc = 60;  // how far it rises above the straight way
};

}  // namespace casino::poker
