// Whether something that the service has said is still up to date. Much of it changes at the service's
// midnight, which can be the start of any hour on the player's clock.
#pragma once

#include "engine/devices/DeviceClock.h"

namespace casino {

class Freshness {
public:
    // Hours begin late by this many milliseconds: up to a minute, depending on when the app was started.
    // Otherwise all players' apps would ask in the same five seconds.
    Freshness(int64_t lag = engine::DeviceClock::Milliseconds() % 60'000) : lag(lag) {}

    void OnAsked() { hour = Hour(); }
    // The answer was lost.
    void End() { hour = -1; }
    bool HasEnded() const { return hour != Hour(); }

private:
    int64_t Hour() const { return (engine::DeviceClock::Milliseconds() - lag) / 3'600'000; }

    int64_t lag, hour = -1;
};

}  // namespace casino
