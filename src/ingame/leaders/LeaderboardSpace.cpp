#include "ingame/leaders/LeaderboardSpace.h"

#include "engine/core/Fields.h"
#include "engine/ui/ForeignText.h"
#include "foundation/App.h"
#include "foundation/CreditsText.h"
#include "foundation/pictures/WebPicture.h"
#include "webclient/APIInterface.h"

namespace casino {

REGISTER_COMPONENT(LeaderboardSpace);

void LeaderboardSpace::Describe(engine::Fields& fields) {
    fields("usernameText", usernameText)("pointsText", pointsText);
    fields("userImage", userImage)("ownMark", ownMark);
}

void LeaderboardSpace::SetUserDetails(const LeaderboardEntry& leader) {
    engine::ForeignText::Show(*usernameText, leader.Username());
    const int score = leader.Score();
    const std::string text = App::IsKenoOrKenoMobile() ? engine::Grouped(score) : CreditsText(score);
    engine::ForeignText::Show(*pointsText, leader.score == std::to_string(score) ? text : leader.score);
    userImage->Show(leader.profile_pic.empty() ? "" : leader.ProfilePictureUrl());
    ownMark->SetActive(leader.Username() == APIInterface::GetUser().formattedName);
}

}  // namespace casino
