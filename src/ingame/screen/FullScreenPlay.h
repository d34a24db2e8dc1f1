// Gold members can let a game that is not made for the whole screen fill it. The button that ends this fades
// to a trace, and shows itself now and then. Escape ends it too.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Tween.h"

namespace engine {
class Button;
}

namespace casino {

class FullScreenPlay : public engine::Component {
public:
    // Whether the player can have it now.
    void Offer(bool isOffered);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void Reset();
    void FullScreenModeButtonClicked();
    void FullScreenExitClicked();
    // After another panel lay over the game.
    void Present();
    void ShowExitAnd(engine::Routine next);
    engine::Routine RemindOfExit();
    engine::Routine HideExit();

    engine::Ref<engine::Button> fullScreenModeButton, fullScreenExitButton;
    bool isFullScreen = false;
    engine::RunningRoutine exitButton;
};

}  // namespace casino
