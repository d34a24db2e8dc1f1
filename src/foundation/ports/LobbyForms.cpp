#include "foundation/ports/LobbyForms.h"

#include "foundation/ports/SceneLoader.h"

namespace casino {

void LobbyForms::InLobby(const std::function<void(LobbyForms&)>& open) {
    const auto openIfThere = [open] {
        if (instance) open(*instance);
    };
    if (instance)
        openIfThere();
    else if (SceneLoader::instance)
        SceneLoader::instance->LoadMotherScene(App::Scenes::Mother, openIfThere);
}

void LobbyForms::OpenInLobby(LoginInterfaceType type) {
    InLobby([type](LobbyForms& forms) { forms.OpenLoginInterface(type); });
}

}  // namespace casino
