#include "webclient/NetworkKickout.h"

#include "foundation/Alerts.h"
#include "foundation/App.h"
#include "foundation/Messenger.h"
#include "webclient/APIInterface.h"
#include "webclient/NetworkManager.h"

namespace casino {

void NetworkKickout::OnEnable() {
    Listen(NetworkManager::OnNetworkBecameUnreachable, &NetworkKickout::OnNetworkBecameUnreachable);
}

void NetworkKickout::OnNetworkBecameUnreachable() {
    if (APIInterface::GetUser().IsGold() || !App::IsKestravaMobile() || alertShown || !Alerts::instance)
        return;
    alertShown = true;
    Alerts::instance->Ask(message, {.showCancel = false}, [self = engine::Ref<NetworkKickout>(this)] {
        if (self) self->alertShown = false;
        Messenger::Broadcast<MessengerMessageType::SetLoadingScreenScene>(App::MotherScene());
        APIInterface::LoadMother();
    });
}

}  // namespace casino
