// Fits the running game into the part of this object that the panels around it leave free. Games lie in an
// outermost object "Scaler". Those for the whole width leave a strip at the top for the bar; the others stand
// between two side panels.
#pragma once

#include "engine/core/Component.h"
#include "foundation/catalogue/PlayMode.h"

namespace casino {

class MobileGameScalingManager : public engine::Component {
public:
    static inline engine::Ref<MobileGameScalingManager> instance;

    // How much of the screen the panels around a game take; 0 for a panel that is not there.
    struct Panels {
        float left = 0, right = 0, top = 0;
    };
    // Where a game goes: as large as it can be, and as near to the middle as the panels allow.
    static engine::Rect Place(engine::Vec2 game, engine::Vec2 screen, const Panels& panels);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    // The panels have to be active before the shell tells them who is playing.
    void OnEnable() override { SetActivePanels(); }
    // Fits the game every time, so that it follows a window that changes size.
    void OnLayout() override;

private:
    Panels SetActivePanels();

    engine::Ref<engine::SceneObject> sidePanels, leftPanel, rightPanel, topPanel;
    engine::Ref<engine::SceneObject> scaler;
};

}  // namespace casino
