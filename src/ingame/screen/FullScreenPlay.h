// Lets gold members fill the screen with a game that is not made for all of it. The button that ends this
// fades until it can barely be seen, and brightens now and then. Escape ends it too.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Tween.h"

namespace engine {
class Button;
}

namespace casino {

class FullScreenPlay : public engine::Component {
public:
    // Whether the player can switch to full screen now.
    void Offer(bool isOffered);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void Reset();
    void FullScreenModeButtonClicked();
    void FullScreenExitClicked();
    // Fills the screen with the game: when the player presses the button, and again when a panel over the
    // game has closed.
    void Present();
    void ShowExitAnd(engine::Routine next);
    engine::Routine RemindOfExit();
    engine::Routine HideExit();

    engine::Ref<engine::Button> fullScreenModeButton, fullScreenExitButton;
    bool isFullScreen = false;
    engine::RunningRoutine exitButton;
};

}  // namespace casino
