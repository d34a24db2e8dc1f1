#include "services/analytics/AnalyticsClient.h"

#include <sstream>

#include <fmt/ranges.h>
#include <nlohmann/json.hpp>

#include "engine/Engine.h"
#include "engine/devices/DeviceClock.h"
#include "engine/store/Digest.h"
#include "engine/store/Preferences.h"
#include "foundation/Settings.h"
#include "services/privacy/DataPrivacyInterface.h"
#include "webclient/network/Connection.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

REGISTER_COMPONENT(AnalyticsClient);

namespace {

constexpr size_t largestBatch = 200;
constexpr const char* unsentKey = "AnalyticsUnsent";

std::string SinkAddress() { return Settings::current.Locate(Settings::current.analytics); }
bool MayReport() { return !SinkAddress().empty() && DataPrivacyInterface::AnalyticsAllowed(); }

// The connection check tells nothing about a sink that is not on the operator's main service.
bool IsOutOfReach() {
    return SinkAddress().starts_with(Settings::current.service) ? Connection::IsOffline()
                                                                : !Connection::IsNetworkReachable();
}

}  // namespace

std::string AnalyticsClient::DeviceId() {
    constexpr const char* key = "AnalyticsDeviceId";
    engine::Preferences& preferences = engine::ThePreferences();
    if (!preferences.Has(key)) preferences.SetText(key, engine::SecureRandomHex(16));
    return preferences.GetText(key);
}

void AnalyticsClient::OnStart() {
    if (!engine::ThePreferences().Has(unsentKey)) return;
    std::istringstream kept(engine::ThePreferences().GetText(unsentKey));
    engine::ThePreferences().Delete(unsentKey);
    for (std::string event; std::getline(kept, event);) Add(event);
}

void AnalyticsClient::OnDestroy() {
    if (unsent.empty() || !MayReport()) return;
    engine::ThePreferences().SetText(unsentKey, fmt::format("{}", fmt::join(unsent, "\n")));
    engine::ThePreferences().Save();
}

void AnalyticsClient::Report(std::string_view name, const Parameters& parameters) {
    if (!instance || !MayReport()) return;
    using json = nlohmann::ordered_json;
    json values = json::object();
    for (const auto& [parameter, value] : parameters)
        values[parameter] = std::visit([](const auto& held) { return json(held); }, value);
    const json event{{"name", name},
                     {"parameters", values},
                     {"time", engine::DeviceClock::Milliseconds()},
                     {"userId", instance->userId},
                     {"userProperties", instance->userProperties},
                     {"screen", instance->screen}};
    instance->Add(event.dump(-1, ' ', false, json::error_handler_t::replace));
}

void AnalyticsClient::Add(std::string event) {
    if (unsent.size() < largestBatch) unsent.push_back(std::move(event));
    if (!nextBatch.IsWaiting()) nextBatch = After(secondsPerBatch, [this] { Send(); });
}

void AnalyticsClient::Send() {
    if (IsOutOfReach()) {
        nextBatch = After(secondsPerBatch, [this] { Send(); });
        return;
    }
    const std::vector<std::string> events = std::exchange(unsent, {});
    if (events.empty() || !MayReport()) return;
    NetworkRequest::Send({.method = engine::HttpMethod::Post,
                          .address = SinkAddress(),
                          .body = engine::JsonBody(fmt::format("[{}]", fmt::join(events, ",")))});
}

}  // namespace casino
