#include "webclient/UserAPI.h"

#include "engine/Log.h"
#include "engine/core/RunState.h"
#include "foundation/messages/Messenger.h"
#include "foundation/ports/Alerts.h"
#include "foundation/ports/LobbyForms.h"
#include "webclient/Notices.h"
#include "webclient/Persistence.h"
#include "webclient/network/APIEndpoints.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

namespace {

// Passes a reply on only if the player is still the one who asked. Their sign-in may have been renewed since.
template <class Reply, class Handler>
std::function<void(const Reply&)> ForThisPlayer(Handler handler) {
    return [handler, player = Persistence::Login().lmid](const Reply& reply) {
        if (player == Persistence::Login().lmid) handler(reply);
    };
}

// What this player has yet to get, since an answer was lost.
struct LostAnswers {
    bool isConfirmationDue = false, isUserImageDue = false;
};
LostAnswers& TheLostAnswers() { return engine::RunState<LostAnswers>(); }

void OnEmailConfirmationResponse(const EmailConfirmationResponse& reply) {
    // The player may have opened the link in an earlier mail since.
    if (Persistence::UserDetails().UserConfirmedEmail()) return;
    TheLostAnswers().isConfirmationDue = reply.requestFailed;
    if (!reply.requestFailed) Notices::GoToLobby();
    // Whoever types another address is asked again when the form closes.
    if (LobbyForms::instance && LobbyForms::instance->IsOpen(LobbyForms::LoginInterfaceType::UpdateEmail))
        return;
    if (!Alerts::instance) return;
    // A member to whom the service sends no second mail still has the first.
    if (reply.success || reply.DuplicateRequest())
        return Alerts::instance->OpenEmailConfirmation(
            reply.EmailSupplied() ? reply.email : Persistence::LoginCredentials().username);
    engine::log::Info("The confirmation mail was not sent: {}", reply.msg);
    Alerts::instance->CloseAlert();
}

void AskForEmail(const std::string& email, bool isNew);

// The address may be another account's, or the sign-in has expired.
void OnEmailRefused(const std::string& email, bool isNew, const SuccessValidationResponse& reply) {
    SignIn::Verify([=](SignIn::Verdict verdict) {
        if (verdict == SignIn::Verdict::Renewed) return AskForEmail(email, isNew);
        SuccessValidationResponse answer = reply;
        answer.requestFailed = verdict == SignIn::Verdict::Unknown;
        // The refusal does not say whether an earlier, unanswered request was carried out.
        if (!answer.requestFailed && isNew) SignIn::DropName(email);
        UserAPI::onEmailChanged.Raise(answer);
    });
}

void AskForEmail(const std::string& email, bool isNew) {
    engine::NamedTexts parameters = Persistence::Login().Signature();
    parameters.emplace_back("email", email);
    NetworkRequest::Get<SuccessValidationResponse>(
        APIEndpoints::GetUrl(APIEndpoints::ChangeEmail, parameters),
        [=, player = Persistence::UserDetails().lmid](const SuccessValidationResponse& reply) {
            // The player may have signed out since.
            if (player == Persistence::UserDetails().lmid) {
                if (!reply.success && !reply.requestFailed) return OnEmailRefused(email, isNew, reply);
                if (reply.success) SignIn::UseName(email);
            }
            UserAPI::onEmailChanged.Raise(reply);
        });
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
    // The record has the new picture's address, perhaps even after a failure: the answer may have been lost.
    SignIn::RequestRecord();
    UserAPI::onUserImageUploaded.Raise(reply.success);
}

}  // namespace

const LoginResponse& UserAPI::GetLoginResponse() { return Persistence::Login(); }
std::string UserAPI::GetVkey() { return Persistence::VKey(); }
UserAccessLevel UserAPI::GetUserLoginType() { return Persistence::UserDetails().LoginType(); }
bool UserAPI::IsActivelyLoggedIn() { return Persistence::Login().IsSignedIn(); }
void UserAPI::AwaitSignIn(const std::function<void()>& goOn) { SignIn::Await(goOn); }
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
    TheLostAnswers() = {};
    const UserDetailsResponse& player = Persistence::UserDetails();
    if (!player.avatarURL.empty()) DownloadUserImage(player.AvatarURL());
    if (!player.IsAnon() && !player.UserConfirmedEmail()) EmailConfirmationRequired();
}

void UserAPI::EmailConfirmationRequired() {
    if (!IsActivelyLoggedIn()) return;
    NetworkRequest::Get<EmailConfirmationResponse>(
        APIEndpoints::GetUrl(APIEndpoints::EmailConfirmation, Persistence::Login().Signature()),
        ForThisPlayer<EmailConfirmationResponse>(OnEmailConfirmationResponse));
}

bool UserAPI::IsConfirmationDue() { return TheLostAnswers().isConfirmationDue; }

void UserAPI::UpdateUserEmail(const std::string& newEmail) {
    if (Persistence::UserDetails().IsAnon()) return;
    if (!IsActivelyLoggedIn()) {
        SuccessValidationResponse noAnswer;
        noAnswer.requestFailed = true;
        return onEmailChanged.Raise(noAnswer);
    }
    AskForEmail(newEmail, SignIn::ExpectName(newEmail));
}

void UserAPI::DownloadUserImage(const std::string& address) {
    TheLostAnswers().isUserImageDue = false;
    NetworkRequest::SendGetTextureRequest(
        address, [address, shown = Persistence::UserImage()](const engine::PictureRef& picture) {
            // The player may have set another picture since, or have signed out.
            if (address != Persistence::UserDetails().AvatarURL() || shown != Persistence::UserImage())
                return;
            TheLostAnswers().isUserImageDue = !picture;
            if (picture) UseUserImage(picture);
        });
}

bool UserAPI::IsUserImageDue() {
    return TheLostAnswers().isUserImageDue && !Persistence::UserDetails().avatarURL.empty();
}

void UserAPI::PostUserImageUpdate(const engine::PictureRef& img_120, const engine::PictureRef& img_48) {
    if (!img_120 || !img_48) return;
    Persistence::TempUserImage() = img_120;
    const LoginResponse& login = Persistence::Login();
    if (!login.IsSignedIn()) return;
    const UploadUserImageRequest request{login.lmid, login.token, Persistence::EncodeTextureAsBase64(img_120),
                                         Persistence::EncodeTextureAsBase64(img_48)};
    NetworkRequest::Post<SuccessValidationResponse>(
        APIEndpoints::GetUrl(APIEndpoints::UserImage), request,
        ForThisPlayer<SuccessValidationResponse>(OnUserImageUpdateResponse));
}

}  // namespace casino
