#include "panels/dialogs/MobileAccountPanel.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "services/loading/Loader.h"

namespace casino {

REGISTER_COMPONENT(MobileAccountPanel);

void MobileAccountPanel::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("glass", glass)("gameBadge", gameBadge);
}

void MobileAccountPanel::Open() {
    const Game game = Loader::ActiveGame();
    glass->SetName(game == Game::Null ? "" : GlassOf(game));
    gameBadge->SetText(game == Game::Null ? "" : GameManagementInterface::GetFormattedGameName(game));
    DialogPanel::Open();
}

}  // namespace casino
