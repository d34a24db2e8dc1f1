#include "panels/player/UserDetailsDisplay.h"

#include "engine/Engine.h"
#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/draw/Look.h"
#include "engine/ui/Button.h"
#include "engine/ui/ForeignText.h"
#include "engine/ui/Picture.h"
#include "foundation/dialogs/DialogPanel.h"
#include "foundation/ports/LobbyForms.h"
#include "panels/player/StarRow.h"
#include "webclient/APIInterface.h"
#include "webclient/PlayerPointsAPI.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(UserDetailsDisplay);

namespace {

// In the order of UserAccessLevel: the badge, and the colour of the look.
constexpr std::pair<const char*, const char*> levelBadges[] = {
    {"icons/crown", "gold"}, {"icons/crown", "silver"}, {"icons/user", "basic"}, {"icons/user", "text-soft"}};

}  // namespace

void UserDetailsDisplay::Describe(engine::Fields& fields) {
    fields("userImg", userImg)("userAccessLevelImg", userAccessLevelImg)("uploadImageBtn", uploadImageBtn);
    fields("usernameText", usernameText)("playersClubText", playersClubText);
    fields("achievementsText", achievementsText)("stars", stars);
}

void UserDetailsDisplay::OnEnable() {
    Listen(UserAPI::onLogin, &UserDetailsDisplay::UpdateUser);
    Listen(UserAPI::onLogout, &UserDetailsDisplay::UpdateUser);
    Listen(UserAPI::onUserImageUpdated, [this](const engine::PictureRef&) { UpdateUser(); });
    Listen(PlayerPointsAPI::onPointsUpdated, [this](int) { UpdateUser(); });
    if (uploadImageBtn)
        Listen(uploadImageBtn->OnClick, [this] {
            if (auto* menu = Object().GetInParents<DialogPanel>()) menu->Close();
            if (LobbyForms::instance) LobbyForms::instance->OpenPhotoCrop();
        });
    UpdateUser();
}

void UserDetailsDisplay::UpdateUser() {
    const bool isMember = APIInterface::IsUserLoggedIn();
    const UserDetailsResponse& user = APIInterface::GetUser();
    const auto& [badge, colorName] = levelBadges[static_cast<size_t>(user.LoginType())];
    const engine::Color color = engine::TheLook().FindColor(colorName).value();
    const auto write = [&](const engine::Ref<engine::Label>& label, int number) {
        if (!label) return;
        label->SetText(engine::Grouped(isMember ? number : 0));
        label->SetColor(color);
    };

    const engine::PictureRef picture = isMember ? UserAPI::GetUserImage() : engine::PictureRef();
    userImg->SetPicture(picture);
    userImg->Object().SetActive(static_cast<bool>(picture));
    userAccessLevelImg->SetName(user.IsProUser() ? "icons/trophy" : badge);
    userAccessLevelImg->style.tint = color;
    if (isMember)
        engine::ForeignText::Show(*usernameText, user.formattedName,
                                  "<color=text>Hello</color> <color=yellow>", "</color>");
    else
        usernameText->SetText("");
    write(playersClubText, PlayerPointsAPI::GetPlayerPoints());
    write(achievementsText, user.numberOfAchievements);
    if (stars) stars->SetStars(isMember ? user.numberOfStars : 0);
    if (uploadImageBtn) uploadImageBtn->Object().SetActive(isMember && LobbyForms::instance);
}

}  // namespace casino
