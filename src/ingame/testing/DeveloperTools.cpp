#include "ingame/testing/DeveloperTools.h"

#include "engine/Engine.h"
#include "engine/core/World.h"
#include "engine/scene/SceneReader.h"
#include "ingame/testing/TestingPanel.h"
#include "services/support/UserGameData.h"
#include "services/tickets/TicketManager.h"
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
    developer = APIInterface::GetUser().lmid;
    if (!panels)
        panels = engine::TheWorld().Add(
            std::move(engine::TheSceneReader().ReadPrefab("testing/panels").at(0)), &Object());
    TestingPanel::instance->Open();
}

// Even without a sign-out, the right can be withdrawn, or the record can become another developer's.
void DeveloperTools::OnUserChanged() {
    const UserDetailsResponse& user = APIInterface::GetUser();
    if (!user.dev) UserGameData::Clear();
    if (!panels || (user.dev && user.lmid == developer)) return;
    BugTracker::TicketManager::instance->ForgetTester();
    for (DialogPanel* panel : panels->GetAll<DialogPanel>()) panel->Close();
    panels->Destroy();
}

}  // namespace casino
