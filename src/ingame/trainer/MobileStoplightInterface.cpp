#include "ingame/trainer/MobileStoplightInterface.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "foundation/dialogs/AlertPanel.h"
#include "poker/framework/menu/GameSelectMenu.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(MobileStoplightInterface);

void MobileStoplightInterface::Describe(engine::Fields& fields) {
    StopLightInterfaceBehaviour::Describe(fields);
    fields("trainingModePanel", window)("heading", heading)("subheading", subheadingText)("touchIcon",
                                                                                          touchIcon);
    fields("windowArea", windowArea)("touchIconStartX", touchIconStartX)("touchIconEndX", touchIconEndX);
}

void MobileStoplightInterface::OnEnable() {
    StopLightInterfaceBehaviour::OnEnable();
    isPicking = false;
    Listen(On<Message::OpenPickScreen>(), [this](float) { isPicking = true; });
    Listen(On<Message::PickScreenClosed>(), [this](float) { isPicking = false; });
    // It would pass over the lamps.
    ListenTo<Message::HideStopLight>(&MobileStoplightInterface::HideTouchIcon);
    Listen(heading->OnTap, [this] { window->ToggleVisibility(); });
    Listen(window->OnWindowStateChange, &MobileStoplightInterface::OnTrainingModeWindowStateChange);
}

void MobileStoplightInterface::OnLateFrame() {
    if (AlertPanel::Open()) return;
    const bool isMenuOpen = GameSelectMenu::instance && GameSelectMenu::instance->IsOpen();
    windowArea->SetActive(!isMenuOpen && !isPicking && !GameStateManagerBehaviour::IsPaused() &&
                          !PanelObject::AnyActive());
}

void MobileStoplightInterface::ShowTrainingModePanel() {
    StopLightInterfaceBehaviour::ShowTrainingModePanel();
    OnTrainingModeWindowStateChange(!window->IsMinimized());
}

void MobileStoplightInterface::OnTrainingModeWindowStateChange(bool isExpanded) {
    subheadingText->SetText(isExpanded ? "Tap here to minimize" : "Tap here to maximize");
    HideTouchIcon();
    if (isExpanded) hint = Start(ShowTouchIcon());
}

void MobileStoplightInterface::HideTouchIcon() {
    hint.Stop();
    engine::StopTweens(*touchIcon);
    touchIcon->alpha = 0;
}

engine::Routine MobileStoplightInterface::ShowTouchIcon() {
    engine::SceneObject& icon = *touchIcon;
    icon.at.x = touchIconStartX;
    co_await engine::FadeTo(icon, 1, 1).Delay(0.6f);
    co_await engine::MoveTo(icon, {touchIconEndX, icon.at.y}, 2).Ease(engine::Ease::InOutSine).Loop(3, true);
    co_await engine::FadeTo(icon, 0, 1);
}

}  // namespace casino::poker
