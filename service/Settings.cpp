#include "Settings.h"

#include "OperatorFile.h"

namespace service {

Settings Settings::Read(const std::filesystem::path& file) {
    Settings settings;
    ReadOperatorFile(file, [&](const nlohmann::json& values) {
        CheckKeys("the settings", values,
                  {"scoreWords", "socialToken", "confirmAddresses", "startingBalance", "largestBet",
                   "largestWin", "pointsPerDay", "bigHit"},
                  {"webhooks", "cloudToken", "bugTracker"});
        values["scoreWords"].get_to(settings.scoreWords);
        values["socialToken"].get_to(settings.socialToken);
        // Without its secrets, each of these lets nobody in.
        settings.webhooks = values.value("webhooks", settings.webhooks);
        settings.cloudToken = values.value("cloudToken", "");
        if (const auto tracker = values.value("bugTracker", nlohmann::json()); !tracker.empty()) {
            CheckKeys("the bug tracker", tracker, {"project", "message", "testers", "people", "milestones"});
            settings.bugTracker = {tracker["project"], tracker["message"], tracker["testers"],
                                   tracker["people"], tracker["milestones"]};
        }
        values["confirmAddresses"].get_to(settings.confirmAddresses);
        values["startingBalance"].get_to(settings.startingBalance);
        values["largestBet"].get_to(settings.largestBet);
        values["largestWin"].get_to(settings.largestWin);
        values["pointsPerDay"].get_to(settings.pointsPerDay);
        values["bigHit"].get_to(settings.bigHit);
    });
    settings.folder = std::filesystem::absolute(file).parent_path();
    return settings;
}

}  // namespace service
