// The tower of hands, which is higher than the table: the view climbs it with the game, or by its button.
#pragma once

#include "engine/core/Tween.h"
#include "engine/ui/Button.h"

namespace casino::poker {

class TavrinHighCardScroll : public engine::Touchable {
public:
    // It is a window that scrolls, though not under the finger.
    TavrinHighCardScroll() { SetInteractable(false); }

    // Gives the tower a floor for each bonus hand, and puts the roof on top.
    void SetBonusHands(int count);
    // Starts scrolling to where this hand is in view.
    void UpdateTargetHand(int hand);
    // The same, but waits until the view rests, wherever it has been sent meanwhile.
    engine::Routine ScrollTo(int hand);
    // Scrolls one step up the stack. This takes the same time even if nothing moves.
    engine::Routine ClimbTo(int hand);
    bool IsBottom() const { return target == 0 && !movement.IsRunning(); }
    void AllowUserScrolling(bool isAllowed) { scrollButton->SetInteractable(isAllowed); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Ref<engine::SceneObject> building, roof, clouds;
    std::vector<engine::Ref<engine::SceneObject>> floors;  // of the bonus hands, from below
    engine::Ref<engine::Button> scrollButton;
    engine::Ref<engine::SceneObject> mainLabel, bonusLabel;  // on the button, at the bottom and above it
    int normalHands = 5;
    float floorHeight = 0, headroom = 0;  // what shows above a bonus hand that is scrolled to

    int bonusHands = 0;
    float target = 0;
    engine::Tween movement;
};

}  // namespace casino::poker
