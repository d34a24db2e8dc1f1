#include "ingame/screen/MobileGameScalingManager.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "ingame/InGameUIManager.h"

namespace casino {

REGISTER_COMPONENT(MobileGameScalingManager);

void MobileGameScalingManager::Describe(engine::Fields& fields) {
    fields("sidePanels", sidePanels)("leftPanel", leftPanel)("rightPanel", rightPanel)("topPanel", topPanel);
}

engine::Rect MobileGameScalingManager::Place(engine::Vec2 game, engine::Vec2 screen, const Panels& panels) {
    const engine::Vec2 room{screen.x - panels.left - panels.right, screen.y - panels.top};
    const engine::Vec2 size = game * std::min(room.x / game.x, room.y / game.y);
    const float spare = screen.x - size.x;
    const float x = std::max(panels.left, std::min(spare / 2, spare - panels.right));
    return {x, panels.top + (room.y - size.y) / 2, size.x, size.y};
}

MobileGameScalingManager::Panels MobileGameScalingManager::SetActivePanels() {
    constexpr Panels narrowestSides{.left = 72, .right = 250};
    const bool isWide =
        !InGameUIManager::instance || InGameUIManager::instance->GetGameSize() == GameSize::Widescreen;
    topPanel->SetActive(isWide);
    sidePanels->SetActive(!isWide);
    return isWide ? Panels{.top = topPanel->Size().y} : narrowestSides;
}

void MobileGameScalingManager::OnLayout() {
    if (!scaler) scaler = engine::TheWorld().Find("Scaler");
    if (!scaler) return;
    const Panels panels = SetActivePanels();
    const engine::Vec2 screen = Object().Size(), corner = Object().ToWorld().Apply({0, 0});
    // Every game leaves the strip of the bar free at its top, even one that gets no bar.
    const float strip = topPanel->Size().y;
    const engine::Vec2 game = scaler->Size() - engine::Vec2{0, strip};
    const engine::Rect place = Place(game, screen, panels);
    const float scale = place.w / game.x;
    scaler->scale = {scale, scale};
    scaler->SetPosition(corner + place.Centre() - engine::Vec2{0, strip / 2 * scale});
    leftPanel->SetSize({place.x, screen.y});
    rightPanel->SetSize({screen.x - place.Right(), screen.y});
}

}  // namespace casino
