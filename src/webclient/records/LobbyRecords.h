// What the lobby shows, and what the operator sets for the whole app.
#pragma once

#include "engine/draw/Pictures.h"
#include "webclient/records/Record.h"

namespace casino {

struct TopScoreEntry {
    int id = 0;
    std::string user, game, score;

    void Describe(RecordFields& fields);
    std::string Username() const;
    int GameId() const;
    int Score() const;
    std::string GameName() const;
};

struct TopScoresResponse : SuccessValidationResponse {
    std::vector<TopScoreEntry> topscores;

    void Describe(RecordFields& fields);
};

struct BigHitResponse : SuccessValidationResponse {
    std::string imageURL, user, timeString;

    void Describe(RecordFields& fields);
    std::string Username() const;
};

struct HeroData {
    std::string id, imageURL, actionURL;
    bool pro = false;

    void Describe(RecordFields& fields);
};

struct HeroesResponse : SuccessValidationResponse {
    std::vector<HeroData> heroes;

    void Describe(RecordFields& fields);
};

struct ContestData {
    enum class Contest : uint8_t { Daily, Weekly, Monthly, Keno };

    Contest contestType = Contest::Daily;
    std::string blurb, gameImage, gamename, url;
    engine::PictureRef contestImage;  // once it has been downloaded

    void Describe(RecordFields& fields);
    std::string GameImageUrl() const;
    std::string ToString() const;
};

struct ContestResponse : SuccessValidationResponse {
    std::optional<ContestData> daily, weekly, monthly, kenoweekly;

    void Describe(RecordFields& fields);
    // Those that are taking place.
    std::vector<ContestData*> Contests();
    void SetContestTypes();
};

struct SettingsResponse : APIResponse {
    std::string chat;  // the chat service's address
    // Interstitial adverts, in games: when the first one comes, and how many lie between two.
    int iadStart = 0, iadFreq = 0;
    int playerPointsUpdate = 0;  // games between two posts of players'-club points
    bool burgerMenu = false;     // whether the side menu shows its links to the site

    void Describe(RecordFields& fields);
};

struct VersionDetailsResponse : SuccessValidationResponse {
    bool isCurrent = false, isCritical = false, prompt = false;
    std::string upgradeStr, upgradeUrl;
    float latestVersion = 0;
    std::string hidden;  // ids, separated by "|"
    std::vector<int> goldgames;
    std::string golda, goldb;
    float installedAppVersion = 0;  // of the app that asked

    void Describe(RecordFields& fields);
    std::vector<int> HiddenGameIds() const;
};

struct GeoDataResponse : APIResponse {
    std::string countryCode;

    void Describe(RecordFields& fields);
    bool Ready() const { return !countryCode.empty(); }
    bool IsUS() const { return countryCode == "US"; }
};

// The player's choices about sharing data: 2 is allowed, 1 refused, 0 not yet chosen.
struct DataSharingSettings {
    int advertisingIdentifier = 0, analytics = 0;

    bool RefusesPersonalisedAds() const { return advertisingIdentifier == 1; }
    void Describe(RecordFields& fields);
};

}  // namespace casino
