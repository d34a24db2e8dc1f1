// One log for the run: to the terminal, and kept in memory for tests and scripts that ask what happened.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include <fmt/format.h>

namespace engine::log {

enum class Level : uint8_t { Debug, Info, Warning, Error };

struct Line {
    Level level;
    std::string text;
};

void Write(Level level, std::string_view text);

// The latest lines, oldest first; errors are counted even when their lines have been dropped.
const std::vector<Line>& Lines();
bool Contains(std::string_view part);
int ErrorCount();
void Clear();

// Lines below this level are kept in memory but not printed.
void SetPrintedLevel(Level level);

template <class... A>
void Debug(fmt::format_string<A...> text, A&&... values) {
    Write(Level::Debug, fmt::format(text, std::forward<A>(values)...));
}
template <class... A>
void Info(fmt::format_string<A...> text, A&&... values) {
    Write(Level::Info, fmt::format(text, std::forward<A>(values)...));
}
template <class... A>
void Warning(fmt::format_string<A...> text, A&&... values) {
    Write(Level::Warning, fmt::format(text, std::forward<A>(values)...));
}
template <class... A>
void Error(fmt::format_string<A...> text, A&&... values) {
    Write(Level::Error, fmt::format(text, std::forward<A>(values)...));
}

}  // namespace engine::log
