#include "lobby/partner/OrmundGameParts.h"

#include "engine/core/Fields.h"
#include "engine/scene/Scenes.h"
#include "engine/store/Preferences.h"
#include "foundation/App.h"
#include "foundation/catalogue/GameMenu.h"
#include "poker/framework/menu/GameSelectMenu.h"
#include "webclient/APIInterface.h"

namespace casino {

REGISTER_COMPONENT(OrmundGameLink);
REGISTER_COMPONENT(OrmundGameManager);
REGISTER_COMPONENT(OrmundGameMenuButton);
REGISTER_COMPONENT(OrmundGameObjectHider);
REGISTER_COMPONENT(OrmundSpriteSwapper);

void OrmundGameLink::Describe(engine::Fields& fields) { fields("game", game); }

void OrmundGameLink::OnEnable() { Listen(Need<engine::Button>().OnClick, &OrmundGameLink::OnPressed); }

void OrmundGameLink::OnStart() {
    if (OrmundGameManager::CurrentGame() == game) Need<engine::Button>().SetInteractable(false);
}

void OrmundGameLink::OnPressed() {
    engine::ThePreferences().SetInt("OrmundGameLink", GameManagementInterface::GetGameId(game));
    engine::TheScenes().Load(App::MotherScene());
}

Game OrmundGameManager::CurrentGame() {
    return GameMenu::instance ? GameMenu::instance->gameType : Game::Null;
}

void OrmundGameManager::Describe(engine::Fields& fields) { fields("ormundLogo", ormundLogo)("logo", logo); }

void OrmundGameManager::OnWake() {
    Need<engine::Shade>().color = backgroundColor;
    logo->SetName(ormundLogo);
}

void OrmundGameMenuButton::Describe(engine::Fields& fields) { fields("menuButton", menuButton); }

void OrmundGameMenuButton::OnEnable() {
    Show(poker::GameSelectMenu::instance && poker::GameSelectMenu::instance->IsOpen());
    Listen(GameMenu::onGameMenuStateChanged, &OrmundGameMenuButton::Show);
    Listen(engine::TheScenes().OnLoaded, [this](const std::string&, engine::SceneMode mode) {
        if (mode == engine::SceneMode::Replace) Show(false);
    });
    Listen(menuButton->OnClick, APIInterface::LoadMother);
}

void OrmundGameMenuButton::Show(bool isShown) { menuButton->Object().SetActive(isShown && App::IsOrmund()); }

void OrmundSpriteSwapper::Describe(engine::Fields& fields) {
    fields("ormundSprite", ormundSprite)("ormundColor", ormundColor)("resetScale", resetScale);
}

void OrmundSpriteSwapper::OnWake() {
    if (!App::IsOrmund()) return;
    auto& picture = Need<engine::Picture>();
    picture.SetName(ormundSprite);
    picture.style.tint = ormundColor;
    if (resetScale) Object().scale = {1, 1};
}

}  // namespace casino
