#include "lobby/games/MotherLoadFreeGame.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "lobby/games/GameLoader.h"

namespace casino {

REGISTER_COMPONENT(MotherLoadFreeGame);

void MotherLoadFreeGame::Describe(engine::Fields& fields) { fields("glass", glass)("title", title); }

void MotherLoadFreeGame::OnEnable() {
    Listen(Need<engine::Button>().OnClick, GameLoader::LoadFreeGame);
    const GameConfig game{GameLoader::FreeGame()};
    if (glass) glass->SetName(game.Glass());
    if (title) title->SetText(game.FormattedName());
}

}  // namespace casino
