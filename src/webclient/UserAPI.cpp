#include "webclient/UserAPI.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/RunState.h"
#include "engine/core/World.h"
#include "foundation/App.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "foundation/messages/Messenger.h"
#include "foundation/ports/Alerts.h"
#include "foundation/ports/SceneLoader.h"
#include "webclient/APIInterface.h"
#include "webclient/GameAPI.h"
#include "webclient/MotherAPI.h"
#include "webclient/Persistence.h"
#include "webclient/PlayerPointsAPI.h"
#include "webclient/RoundBook.h"
#include "webclient/RoundQueue.h"
#include "webclient/network/APIEndpoints.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

namespace {

struct SignInState {
    bool isActivelyLoggedIn = false;
    // With the device's key. Whether that makes the player a guest or a member, their record will tell.
    bool isLoggedInByKey = false;
    bool isLoginUnanswered = false;
    bool isSigningOut = false;
};
SignInState& TheSignIn() { return engine::RunState<SignInState>(); }

std::string Url(const Endpoint& endpoint) { return APIEndpoints::GetUrl(endpoint); }

engine::NamedTexts Signed() {
    const LoginResponse& login = Persistence::Login();
    return {{"lmid", std::to_string(login.lmid)}, {"token", login.token}};
}

// Passes a reply on only while the sign-in with which it was asked for still counts.
template <class Reply, class Handler>
std::function<void(const Reply&)> ForThisLogin(Handler handler) {
    return [handler, token = Persistence::Login().token](const Reply& reply) {
        if (token == Persistence::Login().token) handler(reply);
    };
}

void LoginFailed(const LoginResponse& reply) {
    TheSignIn().isActivelyLoggedIn = false;
    UserAPI::onLoginFailed.Raise(reply.msg);
}

void SignOut() {
    PlayerPointsAPI::SetServerPoints(0);
    PlayerPointsAPI::ResetPointsSinceLastPost();
    FacebookLoginSystem::LogOut();
    RoundBook::OnPlayerLeaving();
    Persistence::SetUserDetails({});
    Persistence::SetLogin({});
    Persistence::SetLoginCredentials({});
    // The player's own picture stays, under the name that has just been forgotten.
    Persistence::SetUserImage({});
    TheSignIn() = {};
    GameManagementInterface::RevertAvailabilityInAppSetup();
    UserAPI::onLogout.Raise();
}

void SignOutAndSaySo() {
    UserAPI::LogOut();
    APIInterface::ShowUserAlert_KickoutToMenu("You have been signed out. Please sign in again.");
}

void AcceptLogin(const LoginResponse& reply, bool isByKey) {
    if (reply.lmid != Persistence::Login().lmid) GameAPI::ClearSession();
    Persistence::SetLogin(reply);
    TheSignIn() = {.isActivelyLoggedIn = true, .isLoggedInByKey = isByKey};
    GameAPI::OnLoginAccepted();
    UserAPI::PostUserDetailsRequest();
    RoundQueue::PostNext();
}

// The credentials are those that the reply answers, when the device does not remember them yet.
void OnLoginResponse(const LoginResponse& reply, const LoginRequest* credentials) {
    engine::log::Debug("LoginResponse: {}", reply.ToString());
    if (!reply.success || reply.token.empty()) return LoginFailed(reply);
    if (credentials) Persistence::SetLoginCredentials(*credentials);
    AcceptLogin(reply, false);
}

void OnStoredLoginResponse(const LoginResponse& reply) {
    TheSignIn().isLoginUnanswered = reply.IsUnanswered();
    OnLoginResponse(reply, nullptr);
    if (!reply.success && !reply.IsUnanswered()) SignOutAndSaySo();
}

void OnUserDetailsResponse(const UserDetailsResponse& reply) {
    if (!reply.success) return;
    if (reply.ForceLogout()) return SignOutAndSaySo();
    Persistence::SetUserDetails(reply);
    UserAPI::onPrivacySetting.Raise();
    if (!reply.avatarURL.empty()) UserAPI::DownloadUserImage(reply.AvatarURL());
    UserAPI::onLogin.Raise();
    Account::onRefreshed.Raise();
    PlayerPointsAPI::PostPlayerPointsUpdate();
    MotherAPI::RequestSettings();
    PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneCheckLogin>(0);
    if (!reply.UserConfirmedEmail()) UserAPI::EmailConfirmationRequired();

    // A member's key is used up: otherwise the next sign-out would not last. A guest has nothing else to sign
    // in with, and keeps it.
    if (std::exchange(TheSignIn().isLoggedInByKey, false) && !reply.IsAnon()) {
        Persistence::DeleteVKey();
        APIInterface::LoadMother();
    }
}

void OnEmailConfirmationResponse(const EmailConfirmationResponse& reply) {
    if (!reply.requestFailed) APIInterface::LoadMother();
    if (!Alerts::instance) return;
    if (reply.success)
        return Alerts::instance->OpenEmailConfirmation(
            reply.EmailSupplied() ? reply.email : Persistence::LoginCredentials().username);
    engine::log::Info("The confirmation mail was not sent: {}", reply.msg);
    Alerts::instance->CloseAlert();
}

void UseUserImage(const engine::PictureRef& picture) {
    Persistence::SetUserImage(picture);
    PublicMessenger::Broadcast<PublicMessengerMessageType::UserImageDownloaded>(true);
    UserAPI::onUserImageUpdated.Raise(picture);
}

void OnUserImageUpdateResponse(const SuccessValidationResponse& reply) {
    const engine::PictureRef picture = std::exchange(Persistence::TempUserImage(), {});
    if (!reply.success)
        APIInterface::ShowUserAlert(
            "A problem occurred when uploading your new photo. Please try again later.");
    else if (picture)
        UseUserImage(picture);
    UserAPI::onUserImageUploaded.Raise(reply.success);
}

void OnFacebookLoginResponse(const SocialLoginResponse& reply, const LoginRequest& credentials,
                             const FacebookLoginSystem::FacebookUser& user) {
    FacebookLoginSystem::LoginWithFacebookComplete();
    if (reply.success) {
        Persistence::SetLoginCredentials(credentials);
        if (reply.msg == "login") return UserAPI::RequestVirtualLogin();
        if (reply.msg == "prompt") return APIInterface::onFacebookRegistration.Raise(user);
    }
    APIInterface::ShowUserAlert("Logging in with Facebook failed.");
}

}  // namespace

const LoginResponse& UserAPI::GetLoginResponse() { return Persistence::Login(); }
std::string UserAPI::GetVkey() { return Persistence::VKey(); }
UserAccessLevel UserAPI::GetUserLoginType() { return Persistence::UserDetails().LoginType(); }
bool UserAPI::IsActivelyLoggedIn() { return TheSignIn().isActivelyLoggedIn; }
bool UserAPI::IsLoginUnanswered() { return TheSignIn().isLoginUnanswered; }
engine::PictureRef UserAPI::GetUserImage() { return Persistence::UserImage(); }

void UserAPI::PostNewLogin(const std::string& username, const std::string& password) {
    const LoginRequest request{.username = username, .password = password};
    NetworkRequest::Post<LoginResponse>(
        Url(APIEndpoints::Login), request,
        [request](const LoginResponse& reply) { OnLoginResponse(reply, &request); });
}

void UserAPI::PostLoginFromStoredCredentials() {
    const LoginRequest& credentials = Persistence::LoginCredentials();
    if (!credentials.IsValid()) {
        // Guests have no credentials but the device's key.
        if (Persistence::UserDetails().IsAnon()) RequestVirtualLogin();
        return;
    }
    // The social network renews its own.
    if (credentials.isFacebook) return;
    NetworkRequest::Post<LoginResponse>(Url(APIEndpoints::Login), credentials,
                                        [username = credentials.username](const LoginResponse& reply) {
                                            // The player may have signed out since.
                                            if (username == Persistence::LoginCredentials().username)
                                                OnStoredLoginResponse(reply);
                                        });
}

bool UserAPI::RenewLogin() {
    if (Persistence::LoginCredentials().password.empty()) return false;
    PostLoginFromStoredCredentials();
    return true;
}

void UserAPI::LoginInternally() { OnUserDetailsResponse(UserDetailsResponse(Persistence::UserDetails())); }

void UserAPI::RequestVirtualLogin() {
    NetworkRequest::Get<LoginResponse>(
        APIEndpoints::GetUrl(APIEndpoints::VirtualLogin, {{"vkey", GetVkey()}}),
        ForThisLogin<LoginResponse>([](const LoginResponse& reply) {
            TheSignIn().isLoginUnanswered = reply.requestFailed;
            if (reply.success && !reply.token.empty()) AcceptLogin(reply, true);
        }));
}

void UserAPI::PostFacebookLogin(const FacebookLoginSystem::FacebookUser& user) {
    const LoginRequest credentials{.username = user.email, .isFacebook = true, .socialId = user.id};
    const FacebookLoginRequest request{user.id, user.email, user.name, user.token, GetVkey()};
    NetworkRequest::Post<SocialLoginResponse>(Url(APIEndpoints::FacebookLogin), request,
                                              [credentials, user](const SocialLoginResponse& reply) {
                                                  OnFacebookLoginResponse(reply, credentials, user);
                                              });
}

void UserAPI::PostRegistrationRequest(const std::string& firstName, const std::string& lastName,
                                      const std::string& email, const std::string& nickname,
                                      const std::string& password, bool isFacebookRegistration,
                                      bool isAppleRegistration, int referral) {
    const bool isSocial = isFacebookRegistration || isAppleRegistration;
    const LoginRequest& remembered = Persistence::LoginCredentials();
    const RegistrationRequest request{firstName,
                                      lastName,
                                      email,
                                      nickname,
                                      password,
                                      referral,
                                      isFacebookRegistration,
                                      isAppleRegistration,
                                      isSocial ? remembered.socialId : ""};
    // Without a password the social sign-in stays the way in.
    const LoginRequest credentials =
        password.empty() ? remembered : LoginRequest{.username = email, .password = password};
    NetworkRequest::Post<RegistrationResponse>(Url(APIEndpoints::Registration), request,
                                               [credentials](const RegistrationResponse& reply) {
                                                   if (!reply.success)
                                                       return onRegistrationFailed.Raise(reply.dup);
                                                   onRegistrationSuccess.Raise();
                                                   OnLoginResponse(reply, &credentials);
                                               });
}

void UserAPI::PostUserDetailsRequest() {
    const LoginResponse& login = Persistence::Login();
    if (!login.IsSignedIn() || login.loginStamp == 0)
        return engine::log::Debug("Cannot post user details request. LoginResponse invalid.");
    engine::NamedTexts parameters = Signed();
    parameters.emplace_back("loginStamp", std::to_string(login.loginStamp));
    parameters.emplace_back("version", fmt::format("{}", App::CurrentAppVersion()));
    NetworkRequest::Get<UserDetailsResponse>(APIEndpoints::GetUrl(APIEndpoints::UserDetails, parameters),
                                             ForThisLogin<UserDetailsResponse>(OnUserDetailsResponse));
}

// A round is played to its end first, which cannot be done from inside a frame.
void UserAPI::LogOut() {
    if (!RoundBook::IsGamePlaying()) return SignOut();
    if (!std::exchange(TheSignIn().isSigningOut, true)) engine::TheWorld().AtEndOfFrame(SignOut);
}

void UserAPI::EmailConfirmationRequired() {
    if (!APIInterface::UserValid()) return;
    NetworkRequest::Get<EmailConfirmationResponse>(
        APIEndpoints::GetUrl(APIEndpoints::EmailConfirmation, Signed()),
        ForThisLogin<EmailConfirmationResponse>(OnEmailConfirmationResponse));
}

void UserAPI::UpdateUserEmail(const std::string& newEmail) {
    if (!APIInterface::IsUserLoggedIn()) return;
    engine::NamedTexts parameters = Signed();
    parameters.emplace_back("email", newEmail);
    NetworkRequest::Get<SuccessValidationResponse>(
        APIEndpoints::GetUrl(APIEndpoints::ChangeEmail, parameters),
        [](const SuccessValidationResponse& reply) { onEmailChanged.Raise(reply); });
}

void UserAPI::DownloadUserImage(const std::string& address) {
    NetworkRequest::SendGetTextureRequest(
        address, [player = Persistence::UserDetails().lmid](const engine::PictureRef& picture) {
            if (picture && player == Persistence::UserDetails().lmid) UseUserImage(picture);
        });
}

void UserAPI::PostUserImageUpdate(const engine::PictureRef& img_120, const engine::PictureRef& img_48) {
    if (!img_120 || !img_48) return;
    Persistence::TempUserImage() = img_120;
    const LoginResponse& login = Persistence::Login();
    if (!login.IsSignedIn()) return;
    const UploadUserImageRequest request{login.lmid, login.token, Persistence::EncodeTextureAsBase64(img_120),
                                         Persistence::EncodeTextureAsBase64(img_48)};
    NetworkRequest::Post<SuccessValidationResponse>(
        Url(APIEndpoints::UserImage), request,
        ForThisLogin<SuccessValidationResponse>(OnUserImageUpdateResponse));
}

}  // namespace casino
