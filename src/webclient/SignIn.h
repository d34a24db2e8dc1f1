// Who is signed in, and who is about to be. A sign-in goes through these steps:
//
//     asked       by name and password, by way of Facebook or by the device's key
//     accepted    the service has said yes, and the player's record is awaited
//     entered     the new player takes the former one's place
//
// At most one sign-in is on its way. Nothing changes until the new player has entered, so it can fail, be
// cancelled or give way to the next at any time: the player who shows is always the one who is remembered,
// and for whom everything is posted.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Event.h"
#include "webclient/FacebookLoginSystem.h"
#include "webclient/records/AccountRecords.h"

namespace casino {

class SignIn {
public:
    // UserAPI says what they mean.
    static inline engine::Event<> onLogin, onLogout, onRegistrationSuccess;
    static inline engine::Event<const std::string&> onLoginFailed, onRegistrationFailed;
    static inline engine::Event<const FacebookLoginSystem::FacebookUser&> onFacebookRegistration;

    // What the player asks for.
    static void WithPassword(const std::string& username, const std::string& password);
    static void WithFacebook(const FacebookLoginSystem::FacebookUser& user);
    static void SignUp(RegistrationRequest request);
    static void Cancel();

    // Signs in as the remembered member, or else as whoever the device's key stands for: the guest of this
    // device, or a member who has tied it to an account on the site. Keeps trying until the service answers.
    static void Renew();
    // The connection check has been answered: what got lost is asked for again.
    static void Continue();
    // Finds out why the service does not accept what is asked or posted for the player. If the sign-in has
    // expired, that is why, and it is renewed; if it still counts, there is another reason.
    enum class Verdict : uint8_t { Counts, Renewed, Unknown };
    static void Verify(const std::function<void(Verdict)>& onVerdict);
    // UserAPI::AwaitSignIn says when it goes on.
    static void Await(const std::function<void()>& goOn);

    static void RequestRecord();
    // Asks whether the player has another membership level by now. Only then their record is refreshed.
    static void LookForNewLevel();
    // Whether the last answer was lost, or dates from an earlier hour.
    static bool IsRecordDue();
    // Shows the remembered player as signed in, before the service has answered.
    static void ShowRemembered();

    // The player has asked for another name to sign in with. The service's answer may be lost, so a renewal
    // tries every name that may count by now. False when the player has asked for this name before.
    static bool ExpectName(const std::string& name);
    // The service has accepted the name. What the device keeps for the player moves to it.
    static void UseName(const std::string& name);
    static void DropName(const std::string& name);

    // Signs out at once or, in mid-round, at the end of the frame.
    static void LogOut(const std::function<void()>& whenGone = {});
};

}  // namespace casino
