#include "ingame/leaders/LeaderboardSpace.h"

#include "engine/core/Fields.h"
#include "engine/ui/ForeignText.h"
#include "foundation/CreditsText.h"
#include "foundation/pictures/WebPicture.h"
#include "webclient/APIInterface.h"

namespace casino {

REGISTER_COMPONENT(LeaderboardSpace);

void LeaderboardSpace::Describe(engine::Fields& fields) {
    fields("usernameText", usernameText)("pointsText", pointsText)("userImage", userImage)("ownMark",
                                                                                           ownMark);
}

void LeaderboardSpace::SetUserDetails(const LeaderboardEntry& leader) {
    engine::ForeignText::Show(*usernameText, leader.Username());
    const bool isBareNumber = leader.score == std::to_string(leader.Score());
    engine::ForeignText::Show(*pointsText, isBareNumber ? CreditsText(leader.Score()) : leader.score);
    userImage->Show(leader.profile_pic.empty() ? "" : leader.ProfilePictureUrl());
    ownMark->SetActive(leader.Username() == APIInterface::GetUser().formattedName);
}

}  // namespace casino
