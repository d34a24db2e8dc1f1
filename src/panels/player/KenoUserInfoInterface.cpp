#include "panels/player/KenoUserInfoInterface.h"

#include "engine/ui/Button.h"
#include "panels/GameShell.h"

namespace casino {

REGISTER_COMPONENT(KenoUserInfoInterface);

void KenoUserInfoInterface::OnEnable() {
    UserInfoInterface::OnEnable();
    InitialiseUserDetails();
}

void KenoUserInfoInterface::ShowUserDetails(bool reveal) {
    if (playersClubButton) playersClubButton->SetInteractable(reveal);
    UserInfoInterface::ShowUserDetails(reveal);
}

void KenoUserInfoInterface::PlayersClubClicked() {
    if (GameShell::instance && GameShell::instance->CanChangeGameMode())
        UserInfoInterface::PlayersClubClicked();
}

}  // namespace casino
