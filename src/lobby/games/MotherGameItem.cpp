#include "lobby/games/MotherGameItem.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "lobby/games/GameLoader.h"

namespace casino {

REGISTER_COMPONENT(MotherGameItem);

void MotherGameItem::Describe(engine::Fields& fields) {
    fields("glassImg", glassImg)("gameNameText", gameNameText)("goldImg", goldImg)("statusImg", statusImg);
    fields("devStatus", devStatus)("downloadedStatus", downloadedStatus);
}

void MotherGameItem::Initialise(const GameConfig& config) {
    game = config.game;
    Object().name = config.FormattedName();
    glassImg->SetName(config.Glass());
    gameNameText->SetText(config.FormattedName());
    CheckIfVersionCached();
}

void MotherGameItem::OnEnable() { Listen(Need<engine::Button>().OnClick, &MotherGameItem::LoadGame); }

void MotherGameItem::CheckIfVersionCached() { isCached = AppConfig::FindGame(game)->IsCached(); }

void MotherGameItem::Update(Availability availability, bool isUserDev) {
    // A hidden game that becomes a gold one stays hidden here, and shows among the gold games.
    if (availability != Availability::Gold) isHidden = availability == Availability::Hidden;
    goldImg->SetActive(availability == Availability::Gold);
    statusImg->SetName(isHidden ? devStatus : downloadedStatus);
    statusImg->Object().SetActive(isHidden || isCached);
    Object().SetActive(!isHidden || isUserDev);
}

void MotherGameItem::LoadGame() { GameLoader::LoadGame(game); }

}  // namespace casino
