// The player's account: the email address and the picture, and signing in, up and out, which SignIn does.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Event.h"
#include "engine/draw/Pictures.h"
#include "webclient/SignIn.h"
#include "webclient/records/AccountRecords.h"
#include "webclient/records/UserDetailsResponse.h"

namespace casino {

class UserAPI {
public:
    // The player's record has arrived. Raised after every sign-in and every refresh, and once a run for the
    // remembered record.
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
    // Whether a sign-in of this run has been accepted.
    static bool IsActivelyLoggedIn();
    // Goes on at once or, just after the app's start, when the remembered player's sign-in has been answered. If
    // they are signed out instead, it may never go on.
    static void AwaitSignIn(const std::function<void()>& goOn);

    static void PostNewLogin(const std::string& username, const std::string& password);
    // The player has given up signing in: no answer signs them in any more.
    static void CancelLogin();
    // Signs in as the remembered member, or else as the guest of this device.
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
    // Signs out at once or, in mid-round, at the end of the frame. `onLogout` follows.
    static void LogOut();

    // Has the service send its confirmation mail, and tells the player to look for it.
    static void EmailConfirmationRequired();
    // Whether the answer to that request was lost.
    static bool IsConfirmationDue();
    static void UpdateUserEmail(const std::string& newEmail);

    // Called after every onLogin. Fetches the picture, and has a member confirm an email address that is not
    // confirmed yet.
    static void OnLogin();

    static engine::PictureRef GetUserImage();
    static void DownloadUserImage(const std::string& address);
    // Whether the picture named in the player's record has yet to come.
    static bool IsUserImageDue();
    // The same picture, 120 and 48 pixels wide.
    static void PostUserImageUpdate(const engine::PictureRef& img_120, const engine::PictureRef& img_48);
};

}  // namespace casino
