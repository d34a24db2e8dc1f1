#include "lobby/partner/OrmundGameParts.h"

#include "engine/core/Fields.h"
#include "engine/scene/Scenes.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "foundation/App.h"
#include "foundation/catalogue/GameMenu.h"

namespace casino {

REGISTER_COMPONENT(OrmundGameLink);
REGISTER_COMPONENT(OrmundSpriteSwapper);

void OrmundGameLink::Describe(engine::Fields& fields) { fields("game", game); }

void OrmundGameLink::OnEnable() { Listen(Need<engine::Button>().OnClick, &OrmundGameLink::OnPressed); }

void OrmundGameLink::OnStart() {
    if (GameMenu::instance && GameMenu::instance->gameType == game)
        Need<engine::Button>().SetInteractable(false);
}

void OrmundGameLink::OnPressed() {
    engine::ThePreferences().SetInt("OrmundGameLink", GameManagementInterface::GetGameId(game));
    engine::TheScenes().Load(App::MotherScene());
}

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
