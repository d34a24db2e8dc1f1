#include "panels/UserInfoInterface.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "webclient/APIInterface.h"
#include "webclient/PlayerPointsAPI.h"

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
}

void UserInfoInterface::OnEnable() {
    instance = this;
    Listen(APIInterface::onDailyScore, &UserInfoInterface::UpdateDailyScore);
    Listen(PlayerPointsAPI::onPointsUpdated, [this](int) { UpdatePlayerPoints(); });
}

void UserInfoInterface::InitialiseUserDetails() {
    if (APIInterface::IsUserLoggedIn())
        SetUserDetails();
    else
        ShowUserDetails(false);
}

void UserInfoInterface::SetUserDetails() {
    UpdatePlayerPoints();
    Write(usernameText, "Hello ", engine::TextBlock::WithoutTags(APIInterface::GetUser().formattedName));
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
    Write(playerPointsText, "Players Club: ", engine::Grouped(APIInterface::GetPlayerPoints()));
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
