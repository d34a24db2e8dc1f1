// Signing in by way of Facebook: has the network's client sign the player in, and hands the profile to
// SignIn, which does the service's half.
#pragma once

#include <string>

#include "engine/core/Component.h"

namespace engine {
class FacebookStandIn;
}

namespace casino {

class FacebookLoginSystem : public engine::Component {
public:
    struct FacebookUser {
        std::string name, firstName, lastName, email, id, token;
    };

    static inline engine::Ref<FacebookLoginSystem> instance;

    // The player is about to choose a profile.
    static inline engine::Event<> onChoice;
    static inline engine::Event<const FacebookUser&> onProfile;
    // A sign-in attempt has ended, whatever came of it.
    static inline engine::Event<> loginComplete;

    static bool IsAvailable();
    static void LogInWithReadPermissions();
    // Signs a remembered member in again. False when the network's client does not know them.
    static bool RenewSignIn(const std::string& id);
    static void LoginWithFacebookComplete() { loginComplete.Raise(); }
    static void LogOut();
    // Tells the network that somebody has signed up, by "facebook" or by "email".
    static void LogCompleteRegistrationEvent(const std::string& registrationType);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnStart() override;

private:
    void AuthCallback();
    void RequestLoginDetails();

    engine::Ref<engine::FacebookStandIn> client;
};

}  // namespace casino
