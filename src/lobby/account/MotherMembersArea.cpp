#include "lobby/account/MotherMembersArea.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/draw/Look.h"
#include "engine/ui/Button.h"
#include "engine/ui/ForeignText.h"
#include "engine/ui/ListLayout.h"
#include "engine/ui/Picture.h"
#include "foundation/dialogs/DialogPanel.h"
#include "lobby/Mother.h"
#include "webclient/APIInterface.h"
#include "webclient/Persistence.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(MotherMembersArea);

namespace {

// In the order of UserAccessLevel: what a member is called, and in which colour of the look.
constexpr std::pair<const char*, const char*> levelNames[] = {
    {"Gold member", "gold"}, {"Silver member", "silver"}, {"Basic member", "basic"}, {"Guest", "text-soft"}};

}  // namespace

void MotherMembersArea::Describe(engine::Fields& fields) {
    fields("loggedInUi", loggedInUi)("loggedOutUi", loggedOutUi)("loginSelection", loginSelection);
    fields("choices", choices)("loginBtn", loginBtn)("joinBtn", joinBtn)("loginEmailBtn", loginEmailBtn);
    fields("loginFacebookBtn", loginFacebookBtn)("signUpBtn", signUpBtn)("playAsGuestBtn", playAsGuestBtn);
    fields("logoutButton", logoutButton)("nameText", nameText)("levelText", levelText);
    fields("memberPages", memberPages)("photoBtn", photoBtn)("userImg", userImg);
}

void MotherMembersArea::OnEnable() {
    MotherLoggedInArea::OnEnable();
    Listen(UserAPI::onUserImageUpdated, [this](const engine::PictureRef&) { UpdateUI(); });
    Listen(photoBtn->OnClick, [this] { memberPages->Close(); });
    Listen(loginBtn->OnClick, &MotherMembersArea::OpenSignInSelection);
    Listen(joinBtn->OnClick, &MotherMembersArea::SignUpPressed);
    Listen(loginEmailBtn->OnClick, &MotherMembersArea::LoginWithEmailPressed);
    Listen(loginFacebookBtn->OnClick, &MotherMembersArea::LoginWithFacebookPressed);
    Listen(signUpBtn->OnClick, &MotherMembersArea::SignUpPressed);
    Listen(playAsGuestBtn->OnClick, &MotherMembersArea::ContinueAsGuest);
    // This first sends the points that the player has not been credited with yet.
    Listen(logoutButton->OnClick, APIInterface::AttemptLogout);
    HideLoginInterface();
}

// A guest whom the service knows by the device's key is still a guest here.
void MotherMembersArea::UpdateUI() {
    const UserDetailsResponse& user = APIInterface::GetUser();
    loggedInUi->SetActive(!user.IsAnon());
    loggedOutUi->SetActive(user.IsAnon());
    if (user.IsAnon()) memberPages->Close();
    userImg->SetPicture(UserAPI::GetUserImage());
    userImg->Object().SetActive(!!userImg->GetPicture());
    const auto& [level, color] = levelNames[static_cast<size_t>(user.LoginType())];
    engine::ForeignText::Show(*nameText, user.formattedName);
    levelText->SetText(level);
    levelText->SetColor(engine::TheLook().FindColor(color).value());
}

void MotherMembersArea::OpenSignInSelection() {
    loginFacebookBtn->Object().SetActive(FacebookLoginSystem::IsAvailable());
    loginSelection->SetActive(true);
    choices->LayOutNow();
    loginSelection->SetSize({loginSelection->Size().x, choices->Object().Size().y});
}

bool MotherMembersArea::HideLoginInterface() {
    const bool wasOpen = loginSelection->IsActive();
    loginSelection->SetActive(false);
    return wasOpen;
}

void MotherMembersArea::LoginWithEmailPressed() {
    Persistence::ForThisRun().LastAuthMethod = Persistence::AuthMethod::Email;
    HideLoginInterface();
    Mother::instance->OpenLoginInterface(LobbyForms::LoginInterfaceType::Login);
}

void MotherMembersArea::LoginWithFacebookPressed() {
    Persistence::ForThisRun().LastAuthMethod = Persistence::AuthMethod::Facebook;
    HideLoginInterface();
    Mother::instance->LoginWithFacebook();
}

void MotherMembersArea::SignUpPressed() {
    HideLoginInterface();
    Mother::instance->OpenLoginInterface(LobbyForms::LoginInterfaceType::SignUp);
}

void MotherMembersArea::ContinueAsGuest() {
    Persistence::ForThisRun().LastAuthMethod = Persistence::AuthMethod::None;
    UserAPI::CancelLogin();
    HideLoginInterface();
}

}  // namespace casino
