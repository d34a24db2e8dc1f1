// Whether something that the service tells is still good. Its midnight changes much of that, and comes at the
// beginning of any of the player's hours.
#pragma once

#include "foundation/LocalTime.h"

namespace casino {

class Freshness {
public:
    void OnAsked() { hour = LocalTime::Hour(); }
    // The answer was lost.
    void End() { hour = -1; }
    bool HasEnded() const { return hour != LocalTime::Hour(); }

private:
    int64_t hour = -1;
};

}  // namespace casino
