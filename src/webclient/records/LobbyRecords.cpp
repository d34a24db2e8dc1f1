#include "webclient/records/LobbyRecords.h"

#include <ranges>

#include "foundation/catalogue/GameManagementInterface.h"
#include "webclient/network/APIEndpoints.h"
#include "webclient/records/TextValues.h"

namespace casino {

void TopScoreEntry::Describe(RecordFields& fields) {
    fields("id", id)("user", user)("game", game)("score", score);
}

std::string TopScoreEntry::Username() const { return DecodeHtml(user); }
int TopScoreEntry::GameId() const { return ReadInt(game); }
int TopScoreEntry::Score() const { return ReadInt(score); }
std::string TopScoreEntry::GameName() const {
    return GameManagementInterface::GetFormattedGameName(GameManagementInterface::GetGameFromId(GameId()));
}

void TopScoresResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("topscores", topscores);
}

void BigHitResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("imageURL", imageURL)("user", user)("timeString", timeString);
}

std::string BigHitResponse::Username() const { return DecodeHtml(user); }

void HeroData::Describe(RecordFields& fields) {
    fields("id", id)("imageURL", imageURL)("actionURL", actionURL)("pro", pro);
}

void HeroesResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("heroes", heroes);
}

void ContestData::Describe(RecordFields& fields) {
    fields("blurb", blurb)("gameImage", gameImage)("gamename", gamename)("url", url);
}

std::string ContestData::GameImageUrl() const { return APIEndpoints::SiteUrl(gameImage); }

std::string ContestData::ToString() const {
    return "Blurb " + blurb + " GameImage " + GameImageUrl() + " GameName " + gamename + " Url " + url;
}

void ContestResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("daily", daily)("weekly", weekly)("monthly", monthly)("kenoweekly", kenoweekly);
    SetContestTypes();
}

std::vector<ContestData*> ContestResponse::Contests() {
    std::vector<ContestData*> found;
    for (auto* contest : {&daily, &weekly, &monthly, &kenoweekly})
        if (*contest) found.push_back(&**contest);
    return found;
}

void ContestResponse::SetContestTypes() {
    using enum ContestData::Contest;
    if (daily) daily->contestType = Daily;
    if (weekly) weekly->contestType = Weekly;
    if (monthly) monthly->contestType = Monthly;
    if (kenoweekly) kenoweekly->contestType = Keno;
}

void SettingsResponse::Describe(RecordFields& fields) {
    APIResponse::Describe(fields);
    fields("chat", chat)("iadStart", iadStart)("iadFreq", iadFreq);
    fields("playerPointsUpdate", playerPointsUpdate)("burgerMenu", burgerMenu);
}

void VersionDetailsResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("isCurrent", isCurrent)("isCritical", isCritical)("prompt", prompt)("upgradeStr", upgradeStr);
    fields("upgradeUrl", upgradeUrl)("latestVersion", latestVersion);
    fields("hidden", hidden)("goldgames", goldgames)("golda", golda)("goldb", goldb);
    fields("installedAppVersion", installedAppVersion);
}

std::vector<int> VersionDetailsResponse::HiddenGameIds() const {
    std::vector<int> ids;
    if (hidden.empty()) return ids;
    for (const auto part : std::views::split(hidden, '|')) ids.push_back(ReadInt({part.begin(), part.end()}));
    return ids;
}

void GeoDataResponse::Describe(RecordFields& fields) {
    APIResponse::Describe(fields);
    fields("countryCode", countryCode);
}

void DataSharingSettings::Describe(RecordFields& fields) {
    fields("advertisingIdentifier", advertisingIdentifier)("analytics", analytics);
}

}  // namespace casino
