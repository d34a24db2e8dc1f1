#include "panels/menus/CornerMenu.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/DialogShade.h"
#include "engine/ui/Input.h"
#include "engine/ui/Picture.h"
#include "foundation/dialogs/UIManagerState.h"
#include "foundation/messages/Messenger.h"
#include "panels/GameShell.h"
#include "services/loading/Loader.h"

namespace casino {

void CornerMenu::Describe(engine::Fields& fields) {
    SlidingPanel::Describe(fields);
    fields("menuButton", menuButton);
}

void CornerMenu::OnEnable() {
    SlidingPanel::OnEnable();
    Listen(menuButton->OnClick, &CornerMenu::MenuButtonPressed);
    using enum MessengerMessageType;
    for (auto* opened : {&Messenger::On<OpenPickScreen>(), &Messenger::On<OpenSeePayTableInterface>(),
                         &Messenger::On<OpenHelpInterface>()})
        Listen(*opened, [this](float) { SetCovered(true); });
    for (auto* closed : {&Messenger::On<PickScreenClosed>(), &Messenger::On<CloseSeePayTableInterface>(),
                         &Messenger::On<CloseHelpInterface>()})
        Listen(*closed, [this](float) { SetCovered(false); });
    Listen(Messenger::On<PPCameraZoomIn>(), [this](bool) { SetZoomed(true); });
    Listen(Messenger::On<PPCameraZoomOut>(), [this](bool) { SetZoomed(false); });
    Listen(Loader::OnLoadingScreenOpened, [this] { SetCovered(true); });
    Listen(Loader::OnLoadingScreenClosed, [this] { SetCovered(false); });
    Listen(Loader::OnLoadingComplete, &CornerMenu::Reset);
    Listen(UIManagerState::OnReset(SharedElement::SideMenu), &CornerMenu::Reset);
}

void CornerMenu::OnLateFrame() {
    engine::SceneObject& button = menuButton->Object();
    // A menu may fade its button while it opens and closes.
    if (IsOpen() || engine::IsTweening(button, engine::TweenProperty::Alpha)) return;
    // It comes back as slowly as a shade clears.
    const float step = static_cast<float>(engine::TheWorld().FrameLength()) / engine::DialogShade::seconds;
    button.alpha = IsInShade() ? 0 : std::min(button.alpha + step, 1.0f);
}

void CornerMenu::MenuButtonPressed() {
    if (IsOpen())
        Close();
    else if (GameShell::MayInterrupt())
        Open();
}

void CornerMenu::Reset() {
    CloseInstantly();
    isCovered = zoomed = false;
    ShowMenuButton();
}

void CornerMenu::SetCovered(bool isSo) {
    isCovered = isSo;
    ShowMenuButton();
}

void CornerMenu::SetZoomed(bool isSo) {
    zoomed = isSo;
    ShowMenuButton();
}

// The button stands above the dialogs of lobby and games, and would shine over their shade.
bool CornerMenu::IsInShade() const {
    const engine::SceneObject& button = menuButton->Object();
    // Between it and the edge of the screen, where a shade reaches and no dialog does.
    const engine::Vec2 beside = button.ToWorld().Apply({button.Size().x + 2, 1});
    const engine::SceneObject* met = engine::TheInput().At(beside).object;
    if (!met || !met->Get<engine::Shade>()) return false;
    const auto layerOf = [](const engine::SceneObject* object) {
        while (object->Parent()) object = object->Parent();
        return object->layer;
    };
    // Once hidden, the button stays hidden below a higher shade: otherwise it would flash up before that one
    // is dark.
    return layerOf(met) < layerOf(&button) || button.alpha <= 0;
}

void CornerMenu::ShowMenuButton() { menuButton->Object().SetActive(HasButton() && !isCovered && !zoomed); }

}  // namespace casino
