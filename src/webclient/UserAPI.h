// The player's account: signing in, up and out, which is SignIn's work, the player's e-mail address and
// picture.
#pragma once

#include <string>

#include "engine/core/Event.h"
#include "engine/draw/Pictures.h"
#include "webclient/SignIn.h"
#include "webclient/records/AccountRecords.h"
#include "webclient/records/UserDetailsResponse.h"

namespace casino {

class UserAPI {
public:
    // The player's record has arrived: after every sign-in, every refresh, and once a run for the remembered
    // one.
    static inline engine::Event<>& onLogin = SignIn::onLogin;
    static inline engine::Event<>& onLogout = SignIn::onLogout;
    // What the service says; empty when it could not be reached.
    static inline engine::Event<const std::string&>& onLoginFailed = SignIn::onLoginFailed;
    static inline engine::Event<>& onRegistrationSuccess = SignIn::onRegistrationSuccess;
    static inline engine::Event<const std::string&>& onRegistrationFailed = SignIn::onRegistrationFailed;
    static inline engine::Event<const engine::PictureRef&> onUserImageUpdated;
    static inline engine::Event<bool> onUserImageUploaded;
    static inline engine::Event<const SuccessValidationResponse&> onEmailChanged;

    static const LoginResponse& GetLoginResponse();
    static std::string GetVkey();
    static UserAccessLevel GetUserLoginType();
    // A sign-in of this run has been accepted.
    static bool IsActivelyLoggedIn();

    static void PostNewLogin(const std::string& username, const std::string& password);
    // The player has given up signing in: no answer to it signs them in any more.
    static void CancelLogin();
    // As the remembered member, or else as the guest of this device.
    static void PostLoginFromStoredCredentials();
    // Shows the remembered player as signed in, before the service has answered.
    static void LoginInternally();
    // The same as PostLoginFromStoredCredentials: a guest has nothing but the key.
    static void RequestVirtualLogin();
    static void PostFacebookLogin(const FacebookLoginSystem::FacebookUser& user);
    static void PostRegistrationRequest(const std::string& firstName, const std::string& lastName,
                                        const std::string& email, const std::string& nickname,
                                        const std::string& password, bool isFacebookRegistration,
                                        bool isAppleRegistration, int referral);
    static void PostUserDetailsRequest();
    // At once, but in mid-round at the end of the frame. `onLogout` follows.
    static void LogOut();

    // Lets the service send its confirmation mail, and tells the player to look for it.
    static void EmailConfirmationRequired();
    // Its answer was lost.
    static bool IsConfirmationDue();
    static void UpdateUserEmail(const std::string& newEmail);

    // Follows every onLogin: the picture, and the question about an address that is not confirmed.
    static void OnLogin();

    static engine::PictureRef GetUserImage();
    static void DownloadUserImage(const std::string& address);
    // The one in the player's record has not come.
    static bool IsUserImageDue();
    // The same picture, 120 and 48 pixels wide.
    static void PostUserImageUpdate(const engine::PictureRef& img_120, const engine::PictureRef& img_48);
};

}  // namespace casino
