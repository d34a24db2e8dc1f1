#include "ingame/screen/HouseBannerController.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "foundation/dialogs/AlertPanel.h"
#include "ingame/InGameUIManager.h"
#include "services/analytics/FirebaseListener.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(HouseBannerController);

void HouseBannerController::Describe(engine::Fields& fields) { fields("houseAd", houseAd); }

void HouseBannerController::OnEnable() { Listen(houseAd->OnClick, &HouseBannerController::OnClicked); }

void HouseBannerController::OnLateFrame() {
    const InGameUIManager* shell = InGameUIManager::instance.Get();
    houseAd->Object().SetActive(shell && UserAPI::GetUserLoginType() == UserAccessLevel::Anon &&
                                (shell->GetGameSize() == GameSize::NonWidescreen ||
                                 shell->GetCurrentMenuMode() != InGameUIManager::MenuMode::Closed));
}

void HouseBannerController::OnClicked() {
    if (!GameShell::MayInterrupt()) return;
    FirebaseListener::OnBannerClicked(UserAPI::GetUserLoginType());
    AlertPanel::SignUpPressed();
}

}  // namespace casino
