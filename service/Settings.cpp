#include "Settings.h"

#include <fstream>
#include <stdexcept>

namespace service {

Settings Settings::Read(const std::filesystem::path& file) {
    std::ifstream stream(file);
    if (!stream) throw std::runtime_error("cannot read " + file.string());
    const auto values = nlohmann::json::parse(stream);

    Settings settings;
    values.at("scoreWords").get_to(settings.scoreWords);
    values.at("socialToken").get_to(settings.socialToken);
    // Without its secrets, each of these lets nobody in.
    settings.webhooks = values.value("webhooks", settings.webhooks);
    settings.cloudToken = values.value("cloudToken", "");
    if (const auto tracker = values.value("bugTracker", nlohmann::json()); !tracker.empty())
        settings.bugTracker = {tracker.at("project"), tracker.at("message"), tracker.at("testers"),
                               tracker.at("people"), tracker.at("milestones")};
    values.at("confirmAddresses").get_to(settings.confirmAddresses);
    values.at("startingBalance").get_to(settings.startingBalance);
    values.at("largestBet").get_to(settings.largestBet);
    values.at("largestWin").get_to(settings.largestWin);
    values.at("pointsPerDay").get_to(settings.pointsPerDay);
    values.at("bigHit").get_to(settings.bigHit);
    settings.folder = std::filesystem::absolute(file).parent_path();
    return settings;
}

}  // namespace service
