// The latest lines of the app's log with their times, to be attached to a bug ticket.
#pragma once

#include <ctime>
#include <deque>
#include <string>
#include <vector>

#include "engine/Log.h"

namespace casino::BugTracker {

class DeviceLog {
public:
    static constexpr size_t mostLines = 2000, longestLine = 4000;

    void Add(engine::log::Level level, std::string_view text);
    bool IsEmpty() const { return lines.empty(); }
    // Nothing should log a secret. If something has, the app's own secrets and these are blanked out.
    std::string Text(std::vector<std::string> secrets) const;

private:
    struct Line {
        engine::log::Level level;
        std::time_t time;
        std::string text;
    };
    std::deque<Line> lines;
};

}  // namespace casino::BugTracker
