#include "panels/player/MobileStats.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "panels/player/StarRow.h"
#include "webclient/APIInterface.h"
#include "webclient/CreditsInPlay.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(MobileStats);

void MobileStats::Describe(engine::Fields& fields) {
    UserInfoInterface::Describe(fields);
    fields("achievementsText", achievementsText)("stars", stars);
}

void MobileStats::OnEnable() {
    // The bar above the game stays the instance.
    const engine::Ref<UserInfoInterface> bar = instance;
    UserInfoInterface::OnEnable();
    instance = bar;
    Listen(UserAPI::onLogin, &MobileStats::SetUserDetails);
    Listen(UserAPI::onLogout, &MobileStats::ClearUserDetails);
    SetUserDetails();
}

void MobileStats::SetUserDetails() {
    if (!APIInterface::IsUserLoggedIn()) return ClearUserDetails();
    UserInfoInterface::SetUserDetails();
    Connection::IsOffline() || CreditsInPlay::AreFree() ? SetOfflineGame() : SetOnlineGame();
    stars->SetStars(APIInterface::GetUser().numberOfStars);
    achievementsText->SetText(fmt::format("Achievements: {}", APIInterface::GetUser().numberOfAchievements));
}

void MobileStats::ClearUserDetails() {
    UserInfoInterface::ClearUserDetails();
    stars->SetStars(0);
    achievementsText->SetText("");
}

}  // namespace casino
