// The device's clock, for people to read.
#pragma once

#include <chrono>
#include <ctime>
#include <string>

#include "engine/devices/DeviceClock.h"

namespace casino {

struct LocalTime {
    static constexpr const char *dateAndTime = "%m/%d/%Y %H:%M:%S", *timeOfDay = "%H:%M:%S";

    static std::string Text(const char* format, std::time_t time = engine::DeviceClock::Seconds()) {
        std::tm local{};
        localtime_r(&time, &local);
        char text[64];
        return {text, std::strftime(text, sizeof text, format, &local)};
    }

    // Since 1970.
    static int64_t Milliseconds() {
        using namespace std::chrono;
        return duration_cast<milliseconds>(engine::DeviceClock::Now().time_since_epoch()).count();
    }
};

}  // namespace casino
