#include "ingame/trainer/MobileStoplightInterface.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/ui/Input.h"
#include "foundation/dialogs/AlertPanel.h"
#include "poker/framework/menu/GameSelectMenu.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(MobileStoplightInterface);

void MobileStoplightInterface::Describe(engine::Fields& fields) {
    StopLightInterfaceBehaviour::Describe(fields);
    fields("trainingModePanel", window)("heading", heading)("subheading", subheadingText);
    fields("places", places)("windowArea", windowArea)("touchIcon", touchIcon);
    fields("touchIconStartX", touchIconStartX)("touchIconEndX", touchIconEndX);
}

void MobileStoplightInterface::OnEnable() {
    StopLightInterfaceBehaviour::OnEnable();
    isPicking = false;
    Listen(On<Message::OpenPickScreen>(), [this](float) { isPicking = true; });
    Listen(On<Message::PickScreenClosed>(), [this](float) { isPicking = false; });
    // The touch icon would pass over the lamps.
    ListenTo<Message::HideStopLight>(&MobileStoplightInterface::HideTouchIcon);
    Listen(heading->OnTap, [this] {
        engine::TheInput().IgnoreSecondTap();
        window->ToggleVisibility();
    });
    Listen(window->OnWindowStateChange, &MobileStoplightInterface::OnTrainingModeWindowStateChange);
}

void MobileStoplightInterface::OnLateFrame() {
    const bool isMenuOpen = GameSelectMenu::instance && GameSelectMenu::instance->IsOpen();
    if (!AlertPanel::Open())
        windowArea->SetActive(!isMenuOpen && !isPicking && !GameStateManagerBehaviour::IsPaused() &&
                              !PanelObject::AnyActive());
    if (window->Object().IsActive() && std::exchange(isToFold, false) && !window->IsMinimized())
        window->ToggleVisibility(true);
}

void MobileStoplightInterface::OnLayout() {
    isMoved = !window->IsMinimized() && (isMoved || heading->IsDragging());
    if (isMoved) return heading->KeepInside();
    const auto place = std::ranges::find_if(places, [](const auto& one) { return one->IsActive(); });
    if (place == places.end()) return;
    engine::SceneObject& whole = window->Object();
    const engine::Vec2 size = (*place)->Size(), below{0, whole.Size().y - heading->Object().Size().y};
    heading->Object().SetSize(size);
    whole.SetSize(size + below);
    whole.SetWorldPosition((*place)->WorldPosition() + below / 2);
}

void MobileStoplightInterface::ShowTrainingModePanel() {
    isToFold = true;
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
