#include "webclient/Notices.h"

#include "foundation/ports/Alerts.h"
#include "foundation/ports/SceneLoader.h"

namespace casino {

bool Notices::Show(const std::string& message, bool allowCancel) {
    if (message.empty() || !Alerts::instance) return false;
    Alerts::instance->ShowAlert(message, allowCancel);
    return true;
}

void Notices::ShowAndLeave(const std::string& message) {
    if (message.empty() || !Alerts::instance) return GoToLobby();
    Alerts::instance->Ask(message, {.showCancel = false, .outlastsGame = true}, GoToLobby);
}

void Notices::GoToLobby() {
    if (SceneLoader::instance) SceneLoader::instance->LoadMotherScene(App::Scenes::Mother);
}

}  // namespace casino
