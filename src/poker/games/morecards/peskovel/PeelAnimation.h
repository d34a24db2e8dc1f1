// The pack on the table, whose top card curls up from its corner, frame by frame, to show the next card.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "poker/framework/views/CardPicture.h"

namespace casino::poker {

class PeelAnimation : public engine::Component {
public:
    // It rests on its last frame until the next Reset.
    void Play(const Card& card, std::string_view face);
    void Reset();

protected:
    void Describe(engine::Fields& fields) override;

private:
    void ShowFrame(int frame);

    std::vector<engine::Ref<engine::SceneObject>> peelCards;  // the first is the pack at rest
    engine::Ref<CardPicture> nextCard;                        // lies under them
    engine::Ref<engine::SceneObject> light;
    float animationDuration = 0.4f;  // seconds
};

}  // namespace casino::poker
