// Whether something that the service has said is still up to date. Much of it changes at the service's
// midnight, which can be the start of any hour on the player's clock.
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
