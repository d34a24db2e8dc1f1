#include "keno/boards/menu/OBSceneManagement.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/scene/Scenes.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "keno/boards/menu/OBMenuManagement.h"
#include "services/loading/Loader.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSceneManagement);

void OBSceneManagement::Describe(engine::Fields& fields) {
    fields("game", game)("tableButtons", tableButtons);
    fields("tableScenes", tableScenes)("lobbyButton", lobbyButton);
}

void OBSceneManagement::OnEnable() {
    for (size_t index = 0; index < tableButtons.size(); ++index)
        Listen(tableButtons[index]->OnClick, [this, index] { LoadScene(tableScenes.at(index)); });
    Listen(lobbyButton->OnClick, &OBSceneManagement::LoadMother);
}

void OBSceneManagement::LoadScene(const std::string& scene) {
    engine::log::Debug("LoadScene: {} [{}].", scene, GameManagementInterface::GetAssetBundleName(game));
    if (engine::TheScenes().Active() == scene)
        Need<OBMenuManagement>().Show(false);
    else if (Loader::instance)
        Loader::LoadGameFamily(scene);
    else
        engine::TheScenes().Load(scene);
}

void OBSceneManagement::LoadMother() {
    if (Loader::instance) Loader::instance->LoadMotherScene(App::Scenes::Mother);
}

}  // namespace casino::keno
