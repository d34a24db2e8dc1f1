// Watches the device's own network, not the service behind it.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class NetworkManager : public engine::Component {
public:
    static inline engine::Ref<NetworkManager> instance;

    // Raised each time the network is checked, not only when it has changed.
    static inline engine::Event<> OnNetworkBecameUnreachable;
    static inline engine::Event<> OnNetworkBecameReachable;

    bool InternetReachable() const { return isReachable; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnStart() override;
    virtual void PollNetwork();

private:
    float pollTime = 5;
    bool isReachable = false;
};

}  // namespace casino
