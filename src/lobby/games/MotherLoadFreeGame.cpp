#include "lobby/games/MotherLoadFreeGame.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "foundation/messages/Messenger.h"
#include "lobby/games/GameLoader.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(MotherLoadFreeGame);

void MotherLoadFreeGame::Describe(engine::Fields& fields) {
    fields("glass", glass)("title", title)("guestHint", guestHint);
}

void MotherLoadFreeGame::OnEnable() {
    Listen(Need<engine::Button>().OnClick, GameLoader::LoadFreeGame);
    const GameConfig game{GameLoader::FreeGame()};
    if (glass) glass->SetName(game.Glass());
    if (title) title->SetText(game.FormattedName());
    if (!guestHint) return;
    if (promise.empty()) promise = guestHint->Text();
    Listen(Messenger::On<MessengerMessageType::InternetAccessible>(), [this](bool) { ShowPromise(); });
    ShowPromise();
}

void MotherLoadFreeGame::ShowPromise() {
    guestHint->SetText(Connection::IsOffline() ? "No connection just now" : promise);
}

}  // namespace casino
