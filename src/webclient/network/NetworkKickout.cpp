#include "webclient/network/NetworkKickout.h"

#include "foundation/App.h"
#include "foundation/messages/Messenger.h"
#include "foundation/ports/Alerts.h"
#include "webclient/Notices.h"
#include "webclient/Persistence.h"
#include "webclient/network/NetworkManager.h"

namespace casino {

REGISTER_COMPONENT(NetworkKickout);

void NetworkKickout::OnEnable() {
    Listen(NetworkManager::OnNetworkBecameUnreachable, &NetworkKickout::OnNetworkBecameUnreachable);
    Listen(NetworkManager::OnNetworkBecameReachable, [this] {
        if (std::exchange(alertShown, false) && Alerts::instance) Alerts::instance->Withdraw(message);
    });
}

void NetworkKickout::OnNetworkBecameUnreachable() {
    if (Persistence::UserDetails().IsGold() || !App::IsKestravaMobile() || alertShown || !Alerts::instance)
        return;
    alertShown = true;
    Alerts::instance->Ask(message, {.showCancel = false}, [self = engine::Ref<NetworkKickout>(this)] {
        if (self) self->alertShown = false;
        Messenger::Broadcast<MessengerMessageType::SetLoadingScreenScene>(App::MotherScene());
        Notices::GoToLobby();
    });
}

}  // namespace casino
