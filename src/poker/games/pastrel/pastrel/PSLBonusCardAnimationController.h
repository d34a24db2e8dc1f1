// One bonus card, from its arrival to its departure: it rises from its slot and spreads its fan, spins to the
// multiplier, sends that to the box, and gives the slot back to the dealer. This takes the same time at every
// speed of the game.
#pragma once

#include "engine/animation/Animator.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/games/pastrel/pastrel/PSLDigitAnimation.h"

namespace casino::poker {

class PSLBonusCardAnimationController : public BusListener {
public:
    // Starts the show: the bonus card stands in for the card in this slot, and its number flies to the box.
    void ChooseMultiply(int multiplier, const engine::SceneObject& slot, const engine::SceneObject& box);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Routine Play();
    engine::Routine Rise();
    engine::Routine Spin();
    engine::Routine Fly();
    engine::Routine Leave();
    int NextDecoy(int shown) const;

    engine::Ref<PSLDigitAnimation> digitAnimation;
    engine::Ref<engine::SceneObject> stage, card, shade;  // the stage carries card, fan and number
    engine::Ref<engine::Animator> show;
    float initialTime = 0.08f;  // seconds for each number, at first
    float timeSlowdown = 1.2f;
    float secondsBeforeMoving = 1;
    float flyingXOffest = -50;
    int numberOfFramesShownBeforeSlowing = 12;

    int multiply = 1;
    engine::Vec2 slotPosition, staticXPosition;  // on the screen
    float slotScale = 1;
};

}  // namespace casino::poker
