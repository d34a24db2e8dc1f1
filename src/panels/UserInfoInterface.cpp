#include "panels/UserInfoInterface.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/ForeignText.h"
#include "foundation/dialogs/AlertPanel.h"
#include "panels/GameShell.h"
#include "services/links/OpenURLHandler.h"
#include "webclient/APIInterface.h"
#include "webclient/PlayerPointsAPI.h"
#include "webclient/PublicConstants.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(UserInfoInterface);

namespace {

void Write(const engine::Ref<engine::Label>& label, std::string_view caption, std::string_view value,
           std::string_view color = "yellow") {
    if (label) label->SetText(fmt::format("{}<color={}>{}</color>", caption, color, value));
}

}  // namespace

void UserInfoInterface::Describe(engine::Fields& fields) {
    fields("username", usernameText)("playerPoints", playerPointsText)("dailyScore", dailyScoreText);
    fields("playersClubButton", playersClubButton)("reconnectButton", reconnectButton);
    fields("loginButton", loginButton)("logoutButton", logoutButton);
}

void UserInfoInterface::OnEnable() {
    instance = this;
    // Every session names a score, even for members below gold, who see the upgrade hint in its place.
    Listen(APIInterface::onDailyScore, [this](int score) {
        if (shouldShowDailyScore) UpdateDailyScore(score);
    });
    Listen(PlayerPointsAPI::onPointsUpdated, [this](int) { UpdatePlayerPoints(); });
    if (playersClubButton) Listen(playersClubButton->OnClick, &UserInfoInterface::PlayersClubClicked);
    if (loginButton) Listen(loginButton->OnClick, AlertPanel::SignInPressed);
    if (logoutButton) Listen(logoutButton->OnClick, APIInterface::AttemptLogout);
    if (reconnectButton) Listen(reconnectButton->OnClick, [] { Connection::CheckNetwork(false); });
}

void UserInfoInterface::PlayersClubClicked() {
    if (GameShell::instance && GameShell::MayInterrupt())
        OpenURLHandler::AttemptOpenURL(PublicConstants::GetUrl(PublicConstants::URLType::Stats), true, false,
                                       false);
}

void UserInfoInterface::InitialiseUserDetails() {
    if (APIInterface::IsUserLoggedIn())
        SetUserDetails();
    else
        ShowUserDetails(false);
}

void UserInfoInterface::SetUserDetails() {
    UpdatePlayerPoints();
    if (usernameText)
        engine::ForeignText::Show(*usernameText, APIInterface::GetUser().formattedName,
                                  "Hello <color=yellow>", "</color>");
    shouldShowDailyScore = APIInterface::GetUser().IsGold();
    if (shouldShowDailyScore)
        UpdateDailyScore(APIInterface::GetDailyScore());
    else
        Write(dailyScoreText, "Your Score: ", "Upgrade");
}

void UserInfoInterface::ClearUserDetails() {
    for (const auto& label : {usernameText, playerPointsText, dailyScoreText})
        if (label) label->SetText("");
}

void UserInfoInterface::ShowUserDetails(bool reveal) {
    for (const auto& label : {usernameText, playerPointsText, dailyScoreText})
        if (label) label->Object().SetActive(reveal);
}

void UserInfoInterface::UpdatePlayerPoints() {
    Write(playerPointsText, "Players' club: ", engine::Grouped(APIInterface::GetPlayerPoints()));
}

void UserInfoInterface::UpdateDailyScore(int score) {
    if (isOffline)
        Write(dailyScoreText, "Your Score: ", "Offline", "grey");
    else
        Write(dailyScoreText, "Your Score: ", engine::Grouped(score));
}

void UserInfoInterface::SetOffline(bool isSo) {
    isOffline = isSo;
    if (shouldShowDailyScore) UpdateDailyScore(APIInterface::GetDailyScore());
}

}  // namespace casino
