#include "Settings.h"

#include "OperatorFile.h"

namespace service {

Settings Settings::Read(const std::filesystem::path& file) {
    Settings settings;
    ReadOperatorFile(file, [&](const nlohmann::json& values) {
        using enum Kind;
        CheckKeys("the settings", values,
                  {{Texts, {"scoreWords"}},
                   {Text, {"socialToken"}},
                   {Flag, {"confirmAddresses"}},
                   {Number, {"startingBalance", "largestBet", "largestWin", "pointsPerDay", "bigHit"}}},
                  {{NamedTexts, {"webhooks"}}, {Text, {"cloudToken"}}, {Object, {"bugTracker"}}});
        if (values["scoreWords"].size() != settings.scoreWords.size())
            throw std::runtime_error("\"scoreWords\" of the settings has to be two texts");
        values["scoreWords"].get_to(settings.scoreWords);
        values["socialToken"].get_to(settings.socialToken);
        // Without its secrets, each of these lets nobody in.
        settings.webhooks = values.value("webhooks", settings.webhooks);
        settings.cloudToken = values.value("cloudToken", "");
        if (const auto tracker = values.value("bugTracker", nlohmann::json()); !tracker.empty()) {
            CheckKeys("the bug tracker", tracker,
                      {{Number, {"project", "message"}},
                       {NamedTexts, {"testers"}},
                       {List, {"people", "milestones"}}});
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
    settings.folder = file.parent_path();
    return settings;
}

}  // namespace service
