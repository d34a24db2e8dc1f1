// The one door through which reports on the app's use leave it, and only while the player allows that. They
// go in batches and are never sent twice; what is still here when the app ends goes with its next run.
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

    // Made by chance, so that it tells nothing else about the device.
    static std::string DeviceId();
    static void Report(std::string_view name, const Parameters& parameters = {});

    // What has not been sent yet never will be.
    void Forget() { unsent.clear(); }

    // Every event tells these too.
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
