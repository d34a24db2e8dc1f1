#include "engine/Log.h"

#include <spdlog/sinks/stdout_color_sinks.h>
#include <spdlog/spdlog.h>

#include "engine/LogEvent.h"

namespace engine::log {

namespace {

constexpr size_t keptLines = 20'000;

struct Memory {
    std::vector<Line> lines;
    int errors = 0;
};

Memory& Kept() {
    static Memory memory;
    return memory;
}

spdlog::logger& Terminal() {
    static auto logger = [] {
        auto made = spdlog::stderr_color_mt("casino");
        made->set_pattern("%H:%M:%S.%e %^%L%$ %v");
        made->set_level(spdlog::level::info);
        return made;
    }();
    return *logger;
}

spdlog::level::level_enum ToSpdlog(Level level) {
    switch (level) {
        case Level::Debug:
            return spdlog::level::debug;
        case Level::Info:
            return spdlog::level::info;
        case Level::Warning:
            return spdlog::level::warn;
        case Level::Error:
            break;
    }
    return spdlog::level::err;
}

}  // namespace

void Write(Level level, std::string_view text) {
    Memory& memory = Kept();
    if (memory.lines.size() == keptLines)
        memory.lines.erase(memory.lines.begin(), memory.lines.begin() + keptLines / 2);
    memory.lines.push_back({level, std::string(text)});
    if (level == Level::Error) ++memory.errors;
    OnWritten.Raise(level, text);
    // What repeats itself, such as a service that does not answer, is printed once.
    static std::string printed;
    if (text == printed) return;
    printed = text;
    Terminal().log(ToSpdlog(level), text);
}

const std::vector<Line>& Lines() { return Kept().lines; }

bool Contains(std::string_view part) {
    return std::ranges::any_of(Lines(),
                               [&](const Line& line) { return line.text.find(part) != std::string::npos; });
}

int ErrorCount() { return Kept().errors; }

void Clear() { Kept() = {}; }

void SetPrintedLevel(Level level) { Terminal().set_level(ToSpdlog(level)); }

}  // namespace engine::log
