// What the service says about the player, and the membership that follows from it.
#pragma once

#include "webclient/records/Record.h"

namespace casino {

enum class UserAccessLevel : uint8_t { Gold, Silver, Basic, Anon };

struct UserDetailsResponse : SuccessValidationResponse {
    int lmid = 0;           // the player's id; 0 is nobody
    std::string avatarURL;  // relative to the site
    std::string formattedName;
    int playersClubTotal = 0;
    int numberOfAchievements = 0;
    int numberOfStars = 0;
    std::string accountLevel;
    int allowChat = 0;
    int forceLogout = 0;
    int ormund = 0;
    bool dev = false;
    bool pro = false;
    int doNotSell = 0;
    int emailConfirmed = 0;
    int noads = 0;
    int subscription = 0;

    void Describe(RecordFields& fields);
    // For the log.
    std::string ToString() const;

    UserAccessLevel LoginType() const;
    bool IsGold() const { return LoginType() == UserAccessLevel::Gold; }
    bool IsSilver() const { return LoginType() == UserAccessLevel::Silver; }
    bool IsBasic() const { return LoginType() == UserAccessLevel::Basic; }
    bool IsAnon() const { return LoginType() == UserAccessLevel::Anon; }
    bool IsAnonOrBasic() const { return IsAnon() || IsBasic(); }
    bool IsGoldOrSilver() const { return IsGold() || IsSilver(); }
    bool CanPlayOffline() const { return IsGold(); }

    // Flags count only when they are exactly 1.
    bool ForceLogout() const { return forceLogout == 1; }
    bool UserConfirmedEmail() const { return emailConfirmed == 1; }
    bool AllowChat() const { return allowChat == 1; }
    bool IsOrmund() const { return ormund == 1; }
    bool NoAds() const { return noads == 1; }
    bool IsOnRenewableSubscription() const { return subscription == 1; }
    bool AllowPersonalisedAds() const { return doNotSell == 0; }
    bool IsProUser() const { return pro; }
    std::string AvatarURL() const;
};

}  // namespace casino
