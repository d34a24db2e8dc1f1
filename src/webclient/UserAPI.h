// The player's account: signing in, up and out, the player's record, e-mail address and picture.
#pragma once

#include <string>

#include "engine/core/Event.h"
#include "engine/draw/Pictures.h"
#include "webclient/FacebookLoginSystem.h"
#include "webclient/records/AccountRecords.h"
#include "webclient/records/UserDetailsResponse.h"

namespace casino {

class UserAPI {
public:
    // The player's record has arrived: after every sign-in, every refresh, and once a run for the remembered
    // one.
    static inline engine::Event<> onLogin;
    static inline engine::Event<> onLogout;
    // What the service says; empty when it could not be reached.
    static inline engine::Event<const std::string&> onLoginFailed;
    static inline engine::Event<> onRegistrationSuccess;
    static inline engine::Event<const std::string&> onRegistrationFailed;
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
    // The last try to do so was not answered.
    static bool IsLoginUnanswered();
    // The service seems not to accept the member's sign-in any more. Signs in again, and if that is refused,
    // out. False, and nothing happens, when the device knows no password.
    static bool RenewLogin();
    // Shows the remembered player as signed in, before the service has answered.
    static void LoginInternally();
    // As whoever this device's key stands for: a guest, or a member who has tied it to an account on the
    // site.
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
    // What the device keeps under the old address goes over to the new one.
    static void UpdateUserEmail(const std::string& newEmail);

    static engine::PictureRef GetUserImage();
    static void DownloadUserImage(const std::string& address);
    // The same picture, 120 and 48 pixels wide.
    static void PostUserImageUpdate(const engine::PictureRef& img_120, const engine::PictureRef& img_48);
};

}  // namespace casino
