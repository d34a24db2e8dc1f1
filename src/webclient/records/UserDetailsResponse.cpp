#include "webclient/records/UserDetailsResponse.h"

#include "webclient/network/APIEndpoints.h"

namespace casino {

void UserDetailsResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("lmid", lmid)("avatarURL", avatarURL)("formattedName", formattedName);
    fields("playersClubTotal", playersClubTotal)("numberOfAchievements", numberOfAchievements);
    fields("numberOfStars", numberOfStars)("accountLevel", accountLevel)("allowChat", allowChat);
    fields("forceLogout", forceLogout)("ormund", ormund)("dev", dev)("pro", pro)("doNotSell", doNotSell);
    fields("emailConfirmed", emailConfirmed)("noads", noads)("subscription", subscription);
}

std::string UserDetailsResponse::ToString() const {
    return fmt::format(
        "Success {} LMID {} AvatarURL {} formatName {} playersClub {} numAchieve {} stars {} level {} "
        "allowChat {}",
        success, lmid, avatarURL, formattedName, playersClubTotal, numberOfAchievements, numberOfStars,
        accountLevel, allowChat);
}

UserAccessLevel UserDetailsResponse::LoginType() const {
    if (accountLevel == "b") return UserAccessLevel::Basic;
    if (accountLevel == "s") return UserAccessLevel::Silver;
    if (accountLevel == "g") return UserAccessLevel::Gold;
    return UserAccessLevel::Anon;
}

std::string UserDetailsResponse::AvatarURL() const { return APIEndpoints::BaseServerUrl() + avatarURL; }

}  // namespace casino
