// Fits the running game into what the panels around it leave of this object. Games lie in an outermost object
// "Scaler". Those for the whole width leave a strip at its top to the bar; the others stand between two
// panels.
#pragma once

#include "engine/core/Component.h"
#include "foundation/catalogue/PlayMode.h"

namespace casino {

class MobileGameScalingManager : public engine::Component {
public:
    static inline engine::Ref<MobileGameScalingManager> instance;

    // What a game has to share the screen with; 0 for a panel that is not there.
    struct Panels {
        float left = 0, right = 0, top = 0;
    };
    // Where a game goes: as large as it can be, and as near to the middle as the panels allow.
    static engine::Rect Place(engine::Vec2 game, engine::Vec2 screen, const Panels& panels);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    // Before the shell tells the panels who is playing.
    void OnEnable() override { SetActivePanels(); }
    // Every time, so that the game follows a window that changes.
    void OnLayout() override;

private:
    Panels SetActivePanels();

    engine::Ref<engine::SceneObject> sidePanels, leftPanel, rightPanel, topPanel;
    engine::Ref<engine::SceneObject> scaler;
};

}  // namespace casino
