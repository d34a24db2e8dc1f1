// Who is signed in, and what is on its way to that. A sign-in goes through these steps:
//
//     asked       by name and password, by way of Facebook or by the device's key
//     accepted    the service has said yes, and the player's record is awaited
//     entered     the new player takes the former one's place
//
// One at most is on its way. Until it has entered nothing changes, so it can fail, be cancelled or give way
// to the next at any time: whoever shows is whoever is remembered, and for whom everything is posted.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Event.h"
#include "webclient/FacebookLoginSystem.h"
#include "webclient/records/AccountRecords.h"

namespace casino {

class SignIn {
public:
    // UserAPI tells what they mean.
    static inline engine::Event<> onLogin, onLogout, onRegistrationSuccess;
    static inline engine::Event<const std::string&> onLoginFailed, onRegistrationFailed;
    static inline engine::Event<const FacebookLoginSystem::FacebookUser&> onFacebookRegistration;

    // What a player tries.
    static void WithPassword(const std::string& username, const std::string& password);
    static void WithFacebook(const FacebookLoginSystem::FacebookUser& user);
    static void SignUp(RegistrationRequest request);
    static void Cancel();

    // As the remembered member, or else as whoever the device's key stands for: the guest of this device, or
    // a member who has tied it to an account on the site. Goes on until the service has answered.
    static void Renew();
    // The connection check has been answered: what got lost is asked for again.
    static void Continue();
    // The service does not accept what is asked or posted for the player. If the sign-in has expired, that is
    // why, and it is renewed.
    enum class Verdict : uint8_t { Counts, Renewed, Unknown };
    static void Verify(const std::function<void(Verdict)>& onVerdict);

    static void RequestRecord();
    // The last answer was lost, or is of an earlier hour.
    static bool IsRecordDue();
    // Shows the remembered player as signed in, before the service has answered.
    static void ShowRemembered();

    // The player has asked for another name to sign in with. Whether the service has changed it is not always
    // heard, so a renewal tries all that it may be. False when it may have been this one already.
    static bool ExpectName(const std::string& name);
    // The service has accepted it. What the device keeps for the player goes along.
    static void UseName(const std::string& name);
    static void DropName(const std::string& name);

    // At once, but in mid-round at the end of the frame.
    static void LogOut(const std::function<void()>& whenGone = {});
};

}  // namespace casino
