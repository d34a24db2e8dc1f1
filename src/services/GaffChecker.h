// Whether a tester may force the outcome of a round now: only where nothing is at stake.
#pragma once

#include "foundation/App.h"
#include "foundation/catalogue/PlayMode.h"
#include "services/startup/StartUpObjects.h"

namespace casino {

class GaffChecker {
public:
    static bool CanGaff() {
        return !FullGameResponder::IsFullGame() || App::IsOrmund() || PlayMode::IsTraining();
    }
};

}  // namespace casino
