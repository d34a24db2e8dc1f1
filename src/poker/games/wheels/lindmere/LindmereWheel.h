// Lindmere's wheel, in the coil of a dragon. The dragon whirls it round, and its fire turns it over to a
// second face.
#pragma once

#include "engine/animation/Animator.h"
#include "poker/features/wheel/Wheel.h"

namespace casino::poker {

class LindmereWheel : public Wheel {
public:
    // The dragon whirls, and then the wheel follows.
    engine::Routine Whirl(int segment);
    // Shows the sparkle on the segment that has won.
    engine::Routine Sparkle();
    // Invites the player to the second turn, waits for a press or a swipe, and turns the wheel over.
    engine::Routine OfferRespin();
    // Shows the banner, and counts up to the win on it.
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
