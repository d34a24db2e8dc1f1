#include "ingame/testing/DeveloperTools.h"

#include "engine/Engine.h"
#include "engine/core/World.h"
#include "engine/scene/SceneReader.h"
#include "ingame/testing/TestingPanel.h"
#include "services/support/UserGameData.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(DeveloperTools);

void DeveloperTools::OnEnable() {
    Listen(UserAPI::onLogin, &DeveloperTools::OnUserChanged);
    Listen(UserAPI::onLogout, &DeveloperTools::OnUserChanged);
}

void DeveloperTools::Show() {
    if (!APIInterface::GetUser().dev) return;
    if (!panels)
        panels = engine::TheWorld().Add(
            std::move(engine::TheSceneReader().ReadPrefab("testing/panels").at(0)), &Object());
    TestingPanel::instance->Open();
}

void DeveloperTools::OnUserChanged() {
    if (APIInterface::GetUser().dev) return;
    UserGameData::Clear();
    if (!panels) return;
    for (DialogPanel* panel : panels->GetAll<DialogPanel>()) panel->Close();
    panels->Destroy();
}

}  // namespace casino
