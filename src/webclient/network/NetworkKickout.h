// In the keno app for phones, tells a player who has lost the network that playing on without it is for gold
// members, and takes them to the lobby.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class NetworkKickout : public engine::Component {
public:
    static constexpr const char* message =
        "It appears your network connection could be causing a problem. Alternatively if you're trying to "
        "play offline, this feature is only available to GOLD members.";

protected:
    void OnEnable() override;
    virtual void OnNetworkBecameUnreachable();

private:
    bool alertShown = false;
};

}  // namespace casino
