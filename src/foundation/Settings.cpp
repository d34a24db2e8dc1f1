#include "foundation/Settings.h"

#include <set>

#include <nlohmann/json.hpp>

#include "engine/Log.h"
#include "engine/net/WebAddress.h"

namespace casino {

Settings Settings::current;

bool Settings::IsPrivate(const std::string& address) {
    return address.starts_with("https://") || address.starts_with("wss://") ||
           engine::WebAddress(address).IsThisMachine();
}

std::string Settings::Locate(const std::string& address) const {
    if (address.empty()) return {};
    if (address.find("://") == address.npos) return service + address;
    return IsPrivate(address) ? address : "";
}

Settings Settings::Read(const std::filesystem::path& file) {
    const auto fail = [&](const std::string& reason) -> std::runtime_error {
        return std::runtime_error(fmt::format("{}: {}", file.string(), reason));
    };
    std::ifstream stream(file);
    if (!stream) throw fail("the settings cannot be read");

    Settings settings;
    try {
        const nlohmann::json values = nlohmann::json::parse(stream);
        std::set<std::string> known;
        const auto read = [&](const char* name, auto& value) {
            const nlohmann::json& given = values.at(*known.insert(name).first);
            try {
                // Otherwise `true` would silently be read as 1, and three texts as the first two.
                if (nlohmann::json(given.get_to(value)) == given) return;
            } catch (const nlohmann::json::exception&) {
            }
            throw fail(fmt::format("\"{}\" has a value of the wrong kind", name));
        };
        read("service", settings.service);
        read("content", settings.content);
        read("geoLookup", settings.geoLookup);
        read("chat", settings.chat);
        read("storePassword", settings.storePassword);
        read("storeSalt", settings.storeSalt);
        read("scoreWords", settings.scoreWords);
        read("tourneyPage", settings.tourneyPage);
        read("facebookPage", settings.facebookPage);
        read("twitterPage", settings.twitterPage);
        read("consentByDefault", settings.consentByDefault);
        read("analyticsPrivacyPage", settings.analyticsPrivacyPage);
        read("socialToken", settings.socialToken);
        read("bundleIdentifiers", settings.bundleIdentifiers);
        read("storeListings", settings.storeListings);

        // An operator need not have any of the other services.
        const auto readIfThere = [&](const char* name, auto& value) {
            if (values.contains(name)) read(name, value);
        };
        readIfThere("webhookHost", settings.webhookHost);
        readIfThere("webhooks", settings.webhooks);
        readIfThere("cloudStore", settings.cloudStore);
        readIfThere("cloudToken", settings.cloudToken);
        readIfThere("remoteConfig", settings.remoteConfig);
        readIfThere("analytics", settings.analytics);
        readIfThere("bugTracker", settings.bugTracker);
        readIfThere("bugTrackerProject", settings.bugTrackerProject);
        readIfThere("bugTrackerMessage", settings.bugTrackerMessage);
        readIfThere("development", settings.development);
        for (const auto& [key, value] : values.items())
            if (!known.contains(key))
                engine::log::Warning("{}: nobody reads \"{}\". Is it misspelt?", file.string(), key);
    } catch (const nlohmann::json::exception& error) {
        throw fail(error.what());
    }
    for (const std::string* address : {&settings.service, &settings.content})
        if (!IsPrivate(*address) || !address->ends_with('/'))
            throw fail(*address + " has to be an https address that ends with /");
    return settings;
}

}  // namespace casino
