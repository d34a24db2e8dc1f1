// Signing in with Apple. This platform does not have it: the lobby does not offer it, and the service refuses
// such a sign-in.
#pragma once

#include <string>

#include "engine/core/Event.h"

namespace casino {

struct AppleLoginSystem {
    static constexpr bool Supported = false;
    // The preference that is reserved for the player's id.
    static constexpr const char* APPLE_USER_ID_KEY = "APPLE_ID";

    static inline engine::Event<> loginComplete;
    static void LoginComplete() { loginComplete.Raise(); }
};

// The claims of the token that such a sign-in brings.
struct AppleSignInIdentityToken {
    std::string iss, aud;
    int exp = 0, iat = 0;
    std::string sub, c_hash, email, email_verified;
    int auth_time = 0;
};

}  // namespace casino
