// The wheel in the dragon's coil. The dragon whirls it round, and its fire turns it over to a second face.
#pragma once

#include "engine/animation/Animator.h"
#include "poker/features/wheel/Wheel.h"

namespace casino::poker {

class LindmereWheel : public Wheel {
public:
    // The dragon whirls, and then the wheel follows.
    engine::Routine Whirl(int segment);
    // The sparkle on the segment.
    engine::Routine Sparkle();
    // Invites to the second turn, waits for the player, and turns the wheel over.
    engine::Routine OfferRespin();
    // The banner, and the count on it.
    engine::Routine CountWin(int win);
    engine::Routine Leave() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnStart() override;

private:
    engine::Routine FlipWheel(bool toSecondFace);
    void ShowFace(bool isSecond);

    engine::Ref<engine::Animator> dragon;
    engine::Ref<engine::SceneObject> face, secondFace, respinMark, fireball, sparkle;
    engine::Ref<SpinPrompt> respinPrompt;
};

}  // namespace casino::poker
