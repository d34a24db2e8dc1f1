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
    bool isLoginUnanswered = false;
    bool isSigningOut = false;
};
SignInState& TheSignIn() { return engine::RunState<SignInState>(); }

// What a player tries with a form or by way of Facebook. Its answer counts until they try again, cancel or
// sign out.
class Attempt {
public:
    static void End() { ++Latest(); }
    bool Counts() const { return number == Latest(); }

private:
    struct Number {
        int latest = 0;
    };
    static int& Latest() { return engine::RunState<Number>().latest; }

    int number = ++Latest();
};

// A Facebook profile that has no account yet.
struct NewProfile {
    std::string id;
};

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

// A member without credentials has signed in by the device's key, which must not open the account once they
// have gone. A guest has nothing else to sign in with, and keeps it.
void TakeKeyFromMember() {
    const UserDetailsResponse& player = Persistence::UserDetails();
    const int lmid = Persistence::Login().lmid;
    const bool isGuest = player.IsAnon() && (lmid == 0 || lmid == player.lmid);
    if (!isGuest && !Persistence::LoginCredentials().IsValid()) Persistence::DeleteVKey();
}

void SignOut() {
    Attempt::End();
    TakeKeyFromMember();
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

void AcceptLogin(const LoginResponse& reply) {
    if (reply.lmid != Persistence::Login().lmid) GameAPI::ClearSession();
    Persistence::SetLogin(reply);
    TheSignIn() = {.isActivelyLoggedIn = true};
    GameAPI::OnLoginAccepted();
    UserAPI::PostUserDetailsRequest();
    RoundQueue::PostNext();
}

// The credentials are those that the reply answers, when the device does not remember them yet.
void OnLoginResponse(const LoginResponse& reply, const LoginRequest* credentials) {
    engine::log::Debug("LoginResponse: {}", reply.ToString());
    if (!reply.success || reply.token.empty()) return LoginFailed(reply);
    if (credentials) {
        TakeKeyFromMember();
        Persistence::SetLoginCredentials(*credentials);
    }
    AcceptLogin(reply);
}

// What the device keeps for a player is found by the name that they sign in with.
void RenameUser(const std::string& former, const std::string& name) {
    PlayerPointsAPI::RenameUser(former, name);
    Persistence::RenameUser(former, name);
}

// While nobody knows whether the service has changed the name: the next sign-in will tell.
void SetNewUsername(const std::string& name) {
    LoginRequest credentials = Persistence::LoginCredentials();
    if (!credentials.IsValid()) return;  // signed in by the device's key
    credentials.newUsername = name;
    Persistence::SetLoginCredentials(credentials);
}

void OnStoredLoginResponse(const LoginResponse& reply, const LoginRequest& sent) {
    if (sent.password != Persistence::LoginCredentials().password) return;  // the player has signed out since
    if (sent.username != Persistence::LoginCredentials().username)          // or has changed the address
        return UserAPI::PostLoginFromStoredCredentials();
    TheSignIn().isLoginUnanswered = reply.IsUnanswered();
    OnLoginResponse(reply, nullptr);
    if (reply.IsUnanswered()) return;
    const std::string username = Persistence::LoginCredentials().username,
                      newUsername = Persistence::LoginCredentials().newUsername;
    if (!newUsername.empty()) SetNewUsername("");
    if (reply.success) return;
    if (newUsername.empty()) return SignOutAndSaySo();
    RenameUser(username, newUsername);
    UserAPI::PostLoginFromStoredCredentials();
}

void OnUserDetailsResponse(const UserDetailsResponse& reply) {
    if (!reply.success) return;
    if (reply.ForceLogout()) return SignOutAndSaySo();
    const bool isOtherPlayer = reply.lmid != Persistence::UserDetails().lmid;
    Persistence::SetUserDetails(reply);
    MotherAPI::RepeatPrivacyOptionUpdate();
    if (!reply.avatarURL.empty()) UserAPI::DownloadUserImage(reply.AvatarURL());
    UserAPI::onLogin.Raise();
    Account::onRefreshed.Raise();
    PlayerPointsAPI::PostPlayerPointsUpdate();
    MotherAPI::RequestSettings();
    PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneCheckLogin>(0);
    if (!reply.UserConfirmedEmail()) UserAPI::EmailConfirmationRequired();

    // Nobody has waited at a form for this: they may be in a game by now, as whoever they were before.
    if (isOtherPlayer && !reply.IsAnon() && Persistence::LoginCredentials().password.empty())
        APIInterface::LoadMother();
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

void GetVirtualLogin(const std::string& key, std::function<void(const LoginResponse&)> handler) {
    NetworkRequest::Get<LoginResponse>(APIEndpoints::GetUrl(APIEndpoints::VirtualLogin, {{"vkey", key}}),
                                       std::move(handler));
}

// A sign-in by way of Facebook that is on its way: the player's own, or the renewal of one that the device
// remembers.
struct FacebookLogin {
    FacebookLoginSystem::FacebookUser user;
    std::string key;
    Attempt attempt;

    bool IsRenewal() const {
        const LoginRequest& remembered = Persistence::LoginCredentials();
        return remembered.isFacebook && remembered.socialId == user.id;
    }
    bool Counts() const { return attempt.Counts() || IsRenewal(); }
    // The connection check renews again.
    void Fail(bool isUnanswered) const {
        if (isUnanswered && IsRenewal())
            TheSignIn().isLoginUnanswered = true;
        else
            APIInterface::ShowUserAlert("Logging in with Facebook failed.");
    }
};

void OnFacebookKeyResponse(const LoginResponse& reply, const FacebookLogin& login) {
    if (!login.Counts()) return;
    if (!reply.success || reply.token.empty()) return login.Fail(reply.requestFailed);
    const LoginRequest credentials{
        .username = login.user.email, .isFacebook = true, .socialId = login.user.id};
    OnLoginResponse(reply, login.IsRenewal() ? nullptr : &credentials);
}

void OnFacebookLoginResponse(const SocialLoginResponse& reply, const FacebookLogin& login) {
    FacebookLoginSystem::LoginWithFacebookComplete();
    if (!login.Counts()) return;
    if (reply.success && reply.msg == "prompt") {
        engine::RunState<NewProfile>().id = login.user.id;
        APIInterface::onFacebookRegistration.Raise(login.user);
    } else if (reply.success && reply.msg == "login") {
        GetVirtualLogin(login.key,
                        [login](const LoginResponse& answer) { OnFacebookKeyResponse(answer, login); });
    } else {
        login.Fail(reply.requestFailed);
    }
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
    NetworkRequest::Post<LoginResponse>(Url(APIEndpoints::Login), request,
                                        [request, attempt = Attempt()](const LoginResponse& reply) {
                                            if (attempt.Counts()) OnLoginResponse(reply, &request);
                                        });
}

void UserAPI::CancelLogin() {
    Attempt::End();
    // Accepted, but the record has not come with which it would show.
    const bool isHalfDone = Persistence::Login().lmid != Persistence::UserDetails().lmid;
    if (IsActivelyLoggedIn() && isHalfDone && Persistence::LoginCredentials().IsValid()) LogOut();
}

void UserAPI::PostLoginFromStoredCredentials() {
    TheSignIn().isLoginUnanswered = false;
    const LoginRequest& credentials = Persistence::LoginCredentials();
    if (!credentials.IsValid()) return RequestVirtualLogin();
    if (credentials.isFacebook) return FacebookLoginSystem::RenewSignIn();
    NetworkRequest::Post<LoginResponse>(
        Url(APIEndpoints::Login), credentials,
        [credentials](const LoginResponse& reply) { OnStoredLoginResponse(reply, credentials); });
}

bool UserAPI::RenewLogin() {
    if (Persistence::LoginCredentials().password.empty()) return false;
    PostLoginFromStoredCredentials();
    return true;
}

void UserAPI::LoginInternally() { OnUserDetailsResponse(UserDetailsResponse(Persistence::UserDetails())); }

void UserAPI::RequestVirtualLogin() {
    const std::string key = GetVkey();
    GetVirtualLogin(key, ForThisLogin<LoginResponse>([key](const LoginResponse& reply) {
                        if (key != GetVkey()) return;  // a member has signed out since
                        TheSignIn().isLoginUnanswered = reply.requestFailed;
                        if (reply.success && !reply.token.empty()) AcceptLogin(reply);
                    }));
}

// The service ties the key to the member, who then signs in with it. A key that the device kept would open
// the account also after a sign-out.
void UserAPI::PostFacebookLogin(const FacebookLoginSystem::FacebookUser& user) {
    const FacebookLogin login{.user = user, .key = Persistence::NewKey()};
    const FacebookLoginRequest request{user.id, user.email, user.name, user.token, login.key};
    NetworkRequest::Post<SocialLoginResponse>(
        Url(APIEndpoints::FacebookLogin), request,
        [login](const SocialLoginResponse& reply) { OnFacebookLoginResponse(reply, login); });
}

void UserAPI::PostRegistrationRequest(const std::string& firstName, const std::string& lastName,
                                      const std::string& email, const std::string& nickname,
                                      const std::string& password, bool isFacebookRegistration,
                                      bool isAppleRegistration, int referral) {
    const bool isSocial = isFacebookRegistration || isAppleRegistration;
    const std::string socialId = isSocial ? engine::RunState<NewProfile>().id : "";
    const RegistrationRequest request{.firstName = firstName,
                                      .lastName = lastName,
                                      .email = email,
                                      .nickname = nickname,
                                      .password = password,
                                      .referral = referral,
                                      .isFacebookRegistration = isFacebookRegistration,
                                      .isAppleRegistration = isAppleRegistration,
                                      .socialId = socialId};
    // Without a password the social sign-in stays the way in.
    const LoginRequest credentials =
        password.empty() ? LoginRequest{email, "", isFacebookRegistration, isAppleRegistration, socialId}
                         : LoginRequest{.username = email, .password = password};
    NetworkRequest::Post<RegistrationResponse>(
        Url(APIEndpoints::Registration), request,
        [credentials, attempt = Attempt()](const RegistrationResponse& reply) {
            if (!attempt.Counts()) return;
            if (!reply.success) return onRegistrationFailed.Raise(reply.dup);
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
    SetNewUsername(newEmail);
    engine::NamedTexts parameters = Signed();
    parameters.emplace_back("email", newEmail);
    NetworkRequest::Get<SuccessValidationResponse>(
        APIEndpoints::GetUrl(APIEndpoints::ChangeEmail, parameters),
        [former = Persistence::LoginCredentials().username,
         newEmail](const SuccessValidationResponse& reply) {
            // The player may have signed out since.
            const bool isStillHere = !former.empty() && former == Persistence::LoginCredentials().username;
            if (isStillHere && reply.success)
                RenameUser(former, newEmail);
            else if (isStillHere && !reply.requestFailed)
                SetNewUsername("");
            onEmailChanged.Raise(reply);
        });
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
