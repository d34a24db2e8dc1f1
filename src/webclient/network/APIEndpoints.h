// Every operation of the operator's web service: where it is, and whether it wants to know the platform.
#pragma once

#include <string>
#include <string_view>

#include "engine/net/UrlText.h"

namespace casino {

struct Endpoint {
    std::string_view path;
    bool namesPlatform = false;
};

class APIEndpoints {
public:
    static constexpr std::string_view APIPath = "lm_api/";
    static std::string AppType();
    static constexpr std::string_view PlatformSuffix = "platform=android";

    static constexpr Endpoint ConnectionTest{"site/connectiontest/"};
    static constexpr Endpoint Login{"users/login/", true};
    static constexpr Endpoint FacebookLogin{"facebook/"};
    static constexpr Endpoint AppleLogin{"apple_signin/"};
    static constexpr Endpoint Version{"version/", true};
    static constexpr Endpoint VirtualLogin{"users/vlogin/"};
    static constexpr Endpoint UserDetails{"users/user_id/", true};
    static constexpr Endpoint EmailConfirmation{"users/confirm/"};
    static constexpr Endpoint ChangeEmail{"users/email/"};
    static constexpr Endpoint GameSession{"session/"};
    static constexpr Endpoint Registration{"users/join/", true};
    static constexpr Endpoint ScoreUpdate{"session/score/"};
    static constexpr Endpoint TopScores{"site/topscores/"};
    static constexpr Endpoint BigHit{"site/bighit/"};
    static constexpr Endpoint Leaderboard{"leaderboard/"};
    static constexpr Endpoint Contests{"contests/"};
    static constexpr Endpoint Heroes{"site/heroes/", true};
    static constexpr Endpoint GameInfo{"games/"};
    static constexpr Endpoint Settings{"settings/", true};
    static constexpr Endpoint PlayerPointsUpdate{"playerpoints/add/"};
    static constexpr Endpoint ClubPoints{"playerpoints/request/"};
    static constexpr Endpoint ClubEarnRules{"playerpoints/types/"};
    static constexpr Endpoint ClubProducts{"playerpoints/redeem_list/"};
    static constexpr Endpoint ClubVideo{"playerpoints/video/"};
    static constexpr Endpoint ClubFeedback{"playerpoints/feedback/", true};
    static constexpr Endpoint ClubRedeem{"playerpoints/redeem/"};
    static constexpr Endpoint Achievements{"achievements/list/"};
    static constexpr Endpoint UserAchievements{"achievements/user/"};
    static constexpr Endpoint PostScreenshot{"screen/", true};
    static constexpr Endpoint UserImage{"users/pic/"};
    static constexpr Endpoint Stoplight{"games/training/"};
    static constexpr Endpoint PrivacyUpdate{"users/privacy_update/"};
    static constexpr Endpoint VisitSite{"site/visit/", true};
    static constexpr Endpoint Support{"support/", true};

    // Ends with "/".
    static const std::string& BaseServerUrl();
    static std::string GetUrl(const Endpoint& endpoint, const engine::NamedTexts& parameters = {});
    // The address of a file on the site, by its path from the root: "/pictures/ann.jpg".
    static std::string SiteUrl(std::string_view path);
};

}  // namespace casino
