// Whether a tester may force the outcome of a round now: only where nothing is at stake.
#pragma once

#include "foundation/App.h"
#include "foundation/catalogue/PlayMode.h"
#include "services/startup/StartUpObjects.h"

namespace casino {

class GaffChecker {
public:
    // For the tests that follow a forced feature to the service's book. Nothing in the app sets it.
    static inline bool allowsAlways = false;

    static bool CanGaff() {
        return allowsAlways || !FullGameResponder::IsFullGame() || App::IsOrmund() || PlayMode::IsTraining();
    }
};

}  // namespace casino
