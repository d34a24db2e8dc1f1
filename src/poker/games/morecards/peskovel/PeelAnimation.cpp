#include "poker/games/morecards/peskovel/PeelAnimation.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"

namespace casino::poker {

REGISTER_COMPONENT(PeelAnimation);

void PeelAnimation::Describe(engine::Fields& fields) {
    fields("frames", peelCards)("nextCard", nextCard)("light", light)("seconds", animationDuration);
}

void PeelAnimation::Play(const Card& card, std::string_view face) {
    nextCard->SetCard(card, face);
    engine::FadeTo(*light, 1, animationDuration);
    engine::CountTo(*this, 0, static_cast<int>(peelCards.size()) - 1, animationDuration,
                    [this](int frame) { ShowFrame(frame); });
}

void PeelAnimation::Reset() {
    engine::StopTweens(*this);
    engine::FadeTo(*light, 0, animationDuration);
    nextCard->RemoveCard();
    ShowFrame(0);
}

void PeelAnimation::ShowFrame(int frame) {
    for (int index = 0; index < std::ssize(peelCards); ++index) peelCards[index]->SetActive(index == frame);
}

}  // namespace casino::poker
