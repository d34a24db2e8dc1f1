// The panel with Morvanth's bonus hands, which slides down over the main ones. While it is down the table's
// buttons are dead, and a press anywhere sends it up again, unless the bonus hands are being drawn to.
#pragma once

#include "engine/core/Tween.h"
#include "engine/ui/Button.h"

namespace casino::poker {

class MorvanthBonusScreen : public engine::Component {
public:
    bool isLocked = false;  // presses leave it down

    // Down or on its way there.
    bool IsDown() const { return isDown; }
    bool IsSliding() const { return slide.IsRunning(); }
    // Works from halfway too; does nothing if it is already going there.
    engine::Tween Slide(bool down);
    // For this long, or until it is pressed; then it goes up.
    engine::Routine StayDown(float seconds);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnFrame() override;

private:
    void AllowReturn(bool isAllowed);
    void Cover(bool covers);

    engine::Ref<engine::SceneObject> panel, returnMessage;
    engine::Ref<engine::Button> viewButton, anywhere;
    std::vector<engine::Ref<engine::SceneObject>> covered;  // dead while it is down, like the play bar
    std::string slideClip;

    engine::Tween slide;
    bool isDown = false;
};

}  // namespace casino::poker
