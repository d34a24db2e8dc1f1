#include "webclient/UserAPI.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "foundation/App.h"
#include "foundation/messages/Messenger.h"
#include "foundation/ports/Alerts.h"
#include "webclient/Notices.h"
#include "webclient/Persistence.h"
#include "webclient/network/APIEndpoints.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

namespace {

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

void OnEmailConfirmationResponse(const EmailConfirmationResponse& reply) {
    if (!reply.requestFailed) Notices::GoToLobby();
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
        Notices::Show("A problem occurred when uploading your new photo. Please try again later.");
    else if (picture)
        UseUserImage(picture);
    UserAPI::onUserImageUploaded.Raise(reply.success);
}

}  // namespace

const LoginResponse& UserAPI::GetLoginResponse() { return Persistence::Login(); }
std::string UserAPI::GetVkey() { return Persistence::VKey(); }
UserAccessLevel UserAPI::GetUserLoginType() { return Persistence::UserDetails().LoginType(); }
bool UserAPI::IsActivelyLoggedIn() { return Persistence::Login().IsSignedIn(); }
engine::PictureRef UserAPI::GetUserImage() { return Persistence::UserImage(); }

void UserAPI::PostNewLogin(const std::string& username, const std::string& password) {
    SignIn::WithPassword(username, password);
}
void UserAPI::CancelLogin() { SignIn::Cancel(); }
void UserAPI::PostLoginFromStoredCredentials() { SignIn::Renew(); }
void UserAPI::RequestVirtualLogin() { SignIn::Renew(); }
void UserAPI::LoginInternally() { SignIn::ShowRemembered(); }
void UserAPI::PostFacebookLogin(const FacebookLoginSystem::FacebookUser& user) { SignIn::WithFacebook(user); }
void UserAPI::PostRegistrationRequest(const std::string& firstName, const std::string& lastName,
                                      const std::string& email, const std::string& nickname,
                                      const std::string& password, bool isFacebookRegistration,
                                      bool isAppleRegistration, int referral) {
    SignIn::SignUp({firstName, lastName, email, nickname, password, referral, isFacebookRegistration,
                    isAppleRegistration});
}
void UserAPI::PostUserDetailsRequest() { SignIn::RequestRecord(); }
void UserAPI::LogOut() { SignIn::LogOut(); }

void UserAPI::OnLogin() {
    const UserDetailsResponse& player = Persistence::UserDetails();
    if (!player.avatarURL.empty()) DownloadUserImage(player.AvatarURL());
    if (!player.UserConfirmedEmail()) EmailConfirmationRequired();
}

void UserAPI::EmailConfirmationRequired() {
    if (!IsActivelyLoggedIn()) return;
    NetworkRequest::Get<EmailConfirmationResponse>(
        APIEndpoints::GetUrl(APIEndpoints::EmailConfirmation, Signed()),
        ForThisLogin<EmailConfirmationResponse>(OnEmailConfirmationResponse));
}

void UserAPI::UpdateUserEmail(const std::string& newEmail) {
    if (Persistence::UserDetails().IsAnon()) return;
    if (!IsActivelyLoggedIn()) {
        SuccessValidationResponse noAnswer;
        noAnswer.requestFailed = true;
        return onEmailChanged.Raise(noAnswer);
    }
    const bool isNew = SignIn::ExpectName(newEmail);
    engine::NamedTexts parameters = Signed();
    parameters.emplace_back("email", newEmail);
    NetworkRequest::Get<SuccessValidationResponse>(
        APIEndpoints::GetUrl(APIEndpoints::ChangeEmail, parameters),
        [=, player = Persistence::UserDetails().lmid](const SuccessValidationResponse& reply) {
            // The player may have signed out since.
            if (player == Persistence::UserDetails().lmid) {
                if (reply.success) SignIn::UseName(newEmail);
                // Whether an earlier, unanswered request was carried out it does not say.
                if (!reply.success && !reply.requestFailed && isNew) SignIn::DropName(newEmail);
            }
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
