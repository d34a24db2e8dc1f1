// The pause before something is tried again that the service has declined: each is twice as long as the one
// before, up to ten minutes.
#pragma once

#include <algorithm>

#include "engine/core/World.h"

namespace casino {

class GrowingPause {
public:
    void Begin() {
        constexpr double longest = 600;
        end = engine::TheWorld().Now() + seconds;
        seconds = std::min(2 * seconds, longest);
    }
    bool IsOver() const { return engine::TheWorld().Now() >= end; }

private:
    double seconds = 5;
    double end = 0;
};

}  // namespace casino
