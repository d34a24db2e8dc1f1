#include "ingame/screen/MobileGameScalingManager.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "ingame/InGameUIManager.h"
#include "webclient/APIInterface.h"

namespace casino {

REGISTER_COMPONENT(MobileGameScalingManager);

namespace {

// Shows a panel or not, and says what it takes up.
float Use(const engine::Ref<engine::SceneObject>& panel, bool isShown, float engine::Vec2::*extent) {
    if (!panel) return 0;
    panel->SetActive(isShown);
    return isShown ? panel->Size().*extent : 0;
}

}  // namespace

void MobileGameScalingManager::Describe(engine::Fields& fields) {
    fields("leftPanel", leftPanel)("rightPanel", rightPanel)("topPanel", topPanel);
}

bool MobileGameScalingManager::ShouldShowAd() { return !APIInterface::GetUser().IsGold(); }

engine::Rect MobileGameScalingManager::Place(engine::Vec2 game, engine::Vec2 screen, const Panels& panels) {
    constexpr float narrowestRight = 250;
    const engine::Vec2 room{screen.x - std::max(panels.left, panels.right), screen.y - panels.top};
    const engine::Vec2 size = game * std::min(room.x / game.x, room.y / game.y);
    engine::Vec2 spare{screen.x - size.x, room.y - size.y};
    float x = spare.x / 2;
    if (panels.left > 0 && panels.right == 0) x = spare.x;
    if (panels.right > 0) x = std::max(0.0f, std::min(x, spare.x - narrowestRight));
    return {x, panels.top + spare.y / 2, size.x, size.y};
}

void MobileGameScalingManager::OnLayout() {
    if (!scaler) scaler = engine::TheWorld().Find("Scaler");
    if (!scaler || !InGameUIManager::instance) return;
    const engine::Vec2 screen = engine::TheWorld().screenSize;
    const bool isWide = InGameUIManager::instance->GetGameSize() == GameSize::Widescreen;
    if (leftPanel) leftPanel->SetSize({screen.x / 8, leftPanel->Size().y});
    const Panels panels{.left = Use(leftPanel, !isWide || ShouldShowAd(), &engine::Vec2::x),
                        .right = Use(rightPanel, !isWide, &engine::Vec2::x),
                        .top = Use(topPanel, isWide, &engine::Vec2::y)};

    const engine::Vec2 whole = scaler->Size();
    const engine::Vec2 game{whole.x, whole.y - panels.top};
    const engine::Rect place = Place(game, screen, panels);
    const float scale = place.w / game.x;
    scaler->scale = {scale, scale};
    scaler->SetPosition(place.Centre() - engine::Vec2{0, panels.top / 2 * scale});
    if (leftPanel) leftPanel->SetSize({place.x, leftPanel->Size().y});
}

}  // namespace casino
