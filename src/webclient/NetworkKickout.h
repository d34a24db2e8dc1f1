// Tells a player who has lost the network that playing on without it is for gold members, and sees them out.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class NetworkKickout : public engine::Component {
protected:
    void OnEnable() override;
    virtual void OnNetworkBecameUnreachable();

private:
    bool alertShown = false;
};

}  // namespace casino
