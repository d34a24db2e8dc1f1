// The social network's sign-in, as the web client needs it.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Event.h"

namespace casino {

class FacebookLoginSystem {
public:
    struct FacebookUser {
        std::string name, firstName, lastName, email, id, token;
    };

    // A sign-in attempt has ended, whatever came of it.
    static inline engine::Event<> loginComplete;
    // Begins one; empty on devices that have no such network.
    static inline std::function<void()> LogInWithReadPermissions;
    // The network counts who has signed up, by "facebook" or by "email".
    static inline std::function<void(const std::string& method)> LogCompleteRegistrationEvent;
    // Signs out of the network; set by whoever signs in.
    static inline std::function<void()> signOut;

    static void LoginWithFacebookComplete() { loginComplete.Raise(); }
    static void LogOut() {
        if (signOut) signOut();
    }
};

}  // namespace casino
