// The device's clock, for people to read.
#pragma once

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
};

}  // namespace casino
