#include "Context.h"

#include <chrono>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <optional>
#include <utility>

#include <fcntl.h>
#include <fmt/chrono.h>
#include <unistd.h>

#include "Secrets.h"

namespace service {

namespace {

struct SimulatedClock {
    double now;
    double lastTold = 0;
};
std::optional<SimulatedClock> simulated;

[[noreturn]] void FailToWrite(const std::filesystem::path& path) {
    throw std::system_error(errno, std::generic_category(), "cannot write " + path.string());
}

void Sync(const std::filesystem::path& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    const bool isSafe = file >= 0 && fsync(file) == 0;
    if (file >= 0) close(file);
    if (!isSafe) FailToWrite(path);
}

// Where the last whole line ends. A power cut can have torn the one after it.
uintmax_t LengthOfWholeLines(const std::filesystem::path& path) {
    if (!exists(path) || file_size(path) == 0) return 0;
    std::ifstream file(path, std::ios::binary);
    if (file.seekg(-1, std::ios::end).peek() == '\n') return file_size(path);
    uintmax_t length = 0;
    file.seekg(0);
    for (std::string line; std::getline(file, line) && !file.eof();) length += line.size() + 1;
    // Nothing is cut off if the file cannot be read to its end, as when too many files are open.
    if (!file.eof()) FailToWrite(path);
    return length;
}

void Write(const std::filesystem::path& path, std::string_view bytes, std::ios::openmode mode) {
    create_directories(path.parent_path());
    std::ofstream file(path, std::ios::binary | mode);
    if (!(file << bytes).flush()) FailToWrite(path);
}

}  // namespace

void WriteFile(const std::filesystem::path& path, std::string_view bytes) {
    // Services that run side by side can share a folder.
    const std::filesystem::path unfinished = fmt::format("{}.{}", path.string(), getpid());
    try {
        Write(unfinished, bytes, std::ios::trunc);
        Sync(unfinished);
        std::filesystem::rename(unfinished, path);
    } catch (...) {
        std::error_code ignored;
        std::filesystem::remove(unfinished, ignored);
        throw;
    }
    Sync(path.parent_path());
}

void AppendToFile(const std::filesystem::path& path, std::string_view lines) {
    const uintmax_t length = LengthOfWholeLines(path);
    std::error_code isNew;
    resize_file(path, length, isNew);
    try {
        Write(path, lines, std::ios::app);
    } catch (...) {
        resize_file(path, length, isNew);
        throw;
    }
}

void WaitForDisk(const std::filesystem::path& path) {
    Sync(path);
    Sync(path.parent_path());
}

void Log(const std::string& line) {
    const auto time = fmt::localtime(static_cast<std::time_t>(Now()));
    std::fputs(fmt::format("{:%F %T} {}\n", time, line).c_str(), stderr);
}

void SimulateTime() {
    std::tm noon{.tm_hour = 12, .tm_mday = 15, .tm_mon = 5, .tm_year = 2026 - 1900, .tm_isdst = -1};
    simulated = SimulatedClock{static_cast<double>(std::mktime(&noon))};
}

void FollowGameTime(double told) {
    constexpr double longestRun = 1e9;
    if (!simulated || !(told >= 0 && told < longestRun)) return;
    // An app that has been restarted counts from 0 again.
    simulated->now += std::max(0.0, told - std::exchange(simulated->lastTold, told));
}

int64_t Now() { return simulated ? static_cast<int64_t>(simulated->now) : std::time(nullptr); }

int64_t SteadySeconds() {
    using namespace std::chrono;
    return simulated ? Now() : floor<seconds>(steady_clock::now().time_since_epoch()).count();
}

std::string Today() { return fmt::format("{:%y%m%d}", fmt::localtime(static_cast<std::time_t>(Now()))); }

std::string ForHtml(const std::string& text) {
    std::string encoded;
    for (const char letter : text) {
        switch (letter) {
            case '&':
                encoded += "&amp;";
                break;
            case '<':
                encoded += "&lt;";
                break;
            case '>':
                encoded += "&gt;";
                break;
            case '"':
                encoded += "&quot;";
                break;
            default:
                encoded += letter;
        }
    }
    return encoded;
}

std::string KeepPicture(const Context& context, const std::string& dataUrl, const std::string& name) {
    const std::string picture = JpegFromDataUrl(dataUrl);
    // Apps send a tenth of this at most, and every other player would have to download it.
    constexpr size_t largestPicture = 2 << 20;
    if (picture.empty() || picture.size() > largestPicture) return {};
    const std::string path = "pictures/players/" + name + ".jpg";
    WriteFile(context.data / path, picture);
    return path;
}

json Refusal(const std::string& message) { return {{"success", false}, {"msg", message}}; }

}  // namespace service
