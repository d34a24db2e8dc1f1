#include "ingame/screen/FullScreenPlay.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "foundation/dialogs/DialogPanel.h"
#include "foundation/messages/Messenger.h"
#include "ingame/InGameUIManager.h"

namespace casino {

REGISTER_COMPONENT(FullScreenPlay);

namespace {

constexpr float fadeTime = 100 / 60.0f;
// An invisible button takes no touches, and the way out must be open at any moment.
constexpr float faded = 0.2f;

}  // namespace

void FullScreenPlay::Describe(engine::Fields& fields) {
    fields("fullScreenModeButton", fullScreenModeButton)("fullScreenExitButton", fullScreenExitButton);
}

void FullScreenPlay::OnEnable() {
    Listen(fullScreenModeButton->OnClick, &FullScreenPlay::FullScreenModeButtonClicked);
    Listen(fullScreenExitButton->OnClick, &FullScreenPlay::FullScreenExitClicked);
    Listen(PublicMessenger::On<PublicMessengerMessageType::InGameMenuClosed>(), [this](float) {
        if (isFullScreen) Present();
    });
    Listen(engine::TheInput().OnBack, [this] {
        // While one of the table's own panels is open, the camera is not zoomed in, and Escape is meant for
        // the panel.
        if (!DialogPanel::TakesEscape() && engine::TheWorld().camera.zoom > 1) FullScreenExitClicked();
    });
    // An alert zooms out too.
    Listen(Messenger::On<MessengerMessageType::PPCameraZoomOut>(), [this](bool) {
        if (std::exchange(isFullScreen, false)) ShowExitAnd(HideExit());
    });
    Listen(engine::TheScenes().OnReplacing, &FullScreenPlay::Reset);
    Reset();
}

void FullScreenPlay::Reset() {
    isFullScreen = false;
    exitButton.Stop();
    fullScreenExitButton->Object().SetActive(false);
}

void FullScreenPlay::Offer(bool isOffered) {
    fullScreenModeButton->Object().SetActive(isOffered);
    if (!isOffered) FullScreenExitClicked();  // the trainer lies outside
}

void FullScreenPlay::FullScreenModeButtonClicked() {
    if (!std::exchange(isFullScreen, true)) Present();
}

void FullScreenPlay::Present() {
    if (InGameUIManager::instance) InGameUIManager::instance->SetMenuMode(InGameUIManager::MenuMode::Closed);
    Messenger::Broadcast<MessengerMessageType::PPCameraZoomIn>(true);
    ShowExitAnd(RemindOfExit());
}

engine::Routine FullScreenPlay::RemindOfExit() {
    engine::SceneObject& button = fullScreenExitButton->Object();
    co_await engine::Seconds(2);
    co_await engine::FadeTo(button, faded, fadeTime);
    while (true) {
        co_await engine::Seconds(20);
        co_await engine::FadeTo(button, 1, fadeTime);
        co_await engine::FadeTo(button, faded, fadeTime);
    }
}

void FullScreenPlay::FullScreenExitClicked() {
    if (isFullScreen) Messenger::Broadcast<MessengerMessageType::PPCameraZoomOut>(true);
}

void FullScreenPlay::ShowExitAnd(engine::Routine next) {
    exitButton.Stop();
    engine::SceneObject& button = fullScreenExitButton->Object();
    engine::StopTweens(button);
    button.alpha = 1;
    button.SetActive(true);
    exitButton = Start(std::move(next));
}

engine::Routine FullScreenPlay::HideExit() {
    co_await engine::Seconds(0.5);
    fullScreenExitButton->Object().SetActive(false);
}

}  // namespace casino
