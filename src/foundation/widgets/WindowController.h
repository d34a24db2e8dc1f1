// A window that folds up to its heading and opens again. Its heading moves it about, see DragController.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class WindowController : public engine::Component {
public:
    engine::Event<bool> OnWindowStateChange;  // whether it is open

    bool IsMinimized() const { return isMinimized; }
    // Does nothing at the end of a drag, which is no tap on the heading.
    void ToggleVisibility(bool isAtOnce = false);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    engine::Ref<engine::SceneObject> headingMinBackground, headingMaxBackground;
    engine::Ref<engine::SceneObject> lowerSection;  // slides up behind the heading
    float screenHeightRatio = 0;                    // of the window's height; 0 leaves it as it is
    bool isMinimized = false;
};

}  // namespace casino
