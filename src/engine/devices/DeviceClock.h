// The device's date and time of day.
#pragma once

#include <chrono>
#include <cstdint>
#include <ctime>

namespace engine {

struct DeviceClock {
    static std::chrono::system_clock::time_point Now();
    // Both since 1970.
    static std::time_t Seconds() { return std::chrono::system_clock::to_time_t(Now()); }
    static int64_t Milliseconds() {
        return std::chrono::duration_cast<std::chrono::milliseconds>(Now().time_since_epoch()).count();
    }

    // For runs that must be repeatable: the clock is set to noon of a fixed day, and moves only by Pass,
    // which every frame calls. Like a real one it is not set back by a restart of the app.
    static void Simulate();
    // The next simulation begins at noon again.
    static void EndSimulation();
    static void Pass(std::chrono::duration<double> time);
};

}  // namespace engine
