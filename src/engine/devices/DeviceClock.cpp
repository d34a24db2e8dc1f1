#include "engine/devices/DeviceClock.h"

#include <optional>

namespace engine {

namespace {

std::optional<std::chrono::system_clock::time_point> simulatedNow;

}  // namespace

std::chrono::system_clock::time_point DeviceClock::Now() {
    return simulatedNow ? *simulatedNow : std::chrono::system_clock::now();
}

void DeviceClock::Simulate() {
    std::tm noon{.tm_hour = 12, .tm_mday = 15, .tm_mon = 5, .tm_year = 2026 - 1900, .tm_isdst = -1};
    if (!simulatedNow) simulatedNow = std::chrono::system_clock::from_time_t(std::mktime(&noon));
}

void DeviceClock::EndSimulation() { simulatedNow.reset(); }

void DeviceClock::Pass(std::chrono::duration<double> time) {
    if (simulatedNow) *simulatedNow += std::chrono::round<std::chrono::microseconds>(time);
}

}  // namespace engine
