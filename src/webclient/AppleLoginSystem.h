// Sign in with Apple, which this platform does not have: the lobby does not offer it, and the service refuses
// it.
#pragma once

namespace casino {

struct AppleLoginSystem {
    static constexpr bool Supported = false;
};

}  // namespace casino
