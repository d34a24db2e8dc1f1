#include "lobby/news/TopScoresMotherInterface.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/ui/ForeignText.h"
#include "webclient/APIInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(TopScoresMotherInterface);

void TopScoresMotherInterface::Describe(engine::Fields& fields) {
    fields("displayGroup", displayGroup)("displayText", displayText);
}

void TopScoresMotherInterface::OnEnable() {
    Listen(MotherAPI::onTopScoresResponse, &TopScoresMotherInterface::TopScoresRetrieved);
    Listen(UserAPI::onLogout, [this] { TopScoresRetrieved({}); });
    Listen(UserAPI::onLogin, [this] {
        if (APIInterface::IsUserLoggedIn() && !displayGroup->IsSwitchedOn()) MotherAPI::RequestTopScores();
    });
    Listen(Connection::onNetworkStateChange, [](bool isConnected) {
        if (isConnected) MotherAPI::RequestTopScores();
    });
    TopScoresRetrieved(APIInterface::RetrieveTopScores());
}

void TopScoresMotherInterface::TopScoresRetrieved(const std::vector<TopScoreEntry>& entries) {
    topScoresRotater.Stop();
    displayGroup->SetActive(!entries.empty());
    if (!entries.empty()) topScoresRotater = Start(RotateThroughScores(entries));
}

engine::Routine TopScoresMotherInterface::RotateThroughScores(std::vector<TopScoreEntry> topScores) {
    constexpr float fade = 0.5f, hold = 3;
    engine::SceneObject& line = displayText->Object();
    line.alpha = 0;
    while (true)
        for (const TopScoreEntry& entry : topScores) {
            engine::ForeignText::Show(
                *displayText, entry.Username(),
                fmt::format("<color=#ffe000ff>{}</color>    <color=#ffe080ff>", entry.GameName()),
                fmt::format("</color>    <b>{}</b>", engine::Grouped(entry.Score())));
            engine::FadeTo(line, 1, fade).Ease(engine::Ease::Linear);
            co_await engine::Seconds(fade + hold);
            engine::FadeTo(line, 0, fade).Ease(engine::Ease::Linear);
            co_await engine::Seconds(fade);
        }
}

}  // namespace casino
