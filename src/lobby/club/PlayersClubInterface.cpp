#include "lobby/club/PlayersClubInterface.h"

#include "engine/core/Fields.h"
#include "foundation/dialogs/AlertPanel.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(PlayersClubInterface);

void PlayersClubInterface::Describe(engine::Fields& fields) {
    fields("tabs", tabs)("clubSignInBtn", clubSignInBtn)("clubJoinBtn", clubJoinBtn);
}

void PlayersClubInterface::OnWake() {
    instance = this;
    // This has to be heard even while the tab is closed.
    signingOut = UserAPI::onLogout.Add(this, [this] { SetActiveTab(TabType::YourPoints); });
}

void PlayersClubInterface::OnEnable() {
    Listen(clubSignInBtn->OnClick, AlertPanel::SignInPressed);
    Listen(clubJoinBtn->OnClick, AlertPanel::SignUpPressed);
    // The player may have earned or redeemed points on another device.
    UserAPI::PostUserDetailsRequest();
}

}  // namespace casino
