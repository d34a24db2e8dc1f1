// Sends all reports on the app's use, but only while the player allows it. They wait for the connection, go in
// batches and are never sent twice; what is still unsent when the app ends is sent in its next run.
#pragma once

#include <map>
#include <string>
#include <variant>
#include <vector>

#include "engine/core/Component.h"

namespace casino {

class AnalyticsClient : public engine::Component {
public:
    using Parameters = std::vector<std::pair<std::string, std::variant<std::string, int64_t, double>>>;

    static inline engine::Ref<AnalyticsClient> instance;
    static constexpr double secondsPerBatch = 10;

    // Random, so that it says nothing about the device.
    static std::string DeviceId();
    static void Report(std::string_view name, const Parameters& parameters = {});

    // Drops what has not been sent yet.
    void Forget() { unsent.clear(); }

    // These are sent with every event.
    std::string userId, screen;
    std::map<std::string, std::string> userProperties;

protected:
    void OnWake() override { instance = this; }
    void OnStart() override;
    void OnDestroy() override;

private:
    void Add(std::string event);
    void Send();

    std::vector<std::string> unsent;  // as JSON
    engine::DelayedCall nextBatch;
};

}  // namespace casino
