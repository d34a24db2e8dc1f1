// The pause before something that has failed is tried again. Each pause is twice as long as the one before,
// up to a maximum.
#pragma once

#include <algorithm>

#include "engine/core/World.h"

namespace casino {

class GrowingPause {
public:
    GrowingPause(double longest = 600) : longest(longest) {}

    void Begin() {
        end = engine::TheWorld().Now() + seconds;
        seconds = std::min(2 * seconds, longest);
    }
    bool IsOver() const { return engine::TheWorld().Now() >= end; }

private:
    double longest, seconds = 5, end = 0;
};

}  // namespace casino
