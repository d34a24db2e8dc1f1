#include "engine/store/DataFolder.h"

#include <thread>

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace engine {

namespace {

// The longest that an app takes to close, including a round that it plays to the end.
constexpr std::chrono::milliseconds ending(1000), betweenTries(20);

}  // namespace

DataFolder::DataFolder(std::filesystem::path where, bool hasOneForEachCopy) : path(std::move(where)) {
    if (path.empty()) return;
    const auto latest = std::chrono::steady_clock::now() + ending;
    bool isTaken = Take();
    for (; !isTaken && std::chrono::steady_clock::now() < latest; isTaken = Take())
        std::this_thread::sleep_for(betweenTries);
    if (!isTaken && !hasOneForEachCopy)
        throw std::runtime_error("The app is running already with the data in " + path.string());
    const std::filesystem::path first = path;
    for (int copy = 2; !isTaken; ++copy) {
        path = fmt::format("{}-{}", first.string(), copy);
        isTaken = Take();
    }
}

// A folder that cannot be made or locked is left to the stores, which say that nothing will be kept.
bool DataFolder::Take() {
    std::error_code error;
    std::filesystem::create_directories(path, error);
    lock = open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (lock < 0) return true;
    if (flock(lock, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        close(std::exchange(lock, -1));
        return false;
    }
    struct stat status {};
    const bool isSharedOnPurpose = fstat(lock, &status) == 0 && (status.st_mode & S_ISVTX);
    if (!isSharedOnPurpose) fchmod(lock, S_IRWXU);
    return true;
}

DataFolder::~DataFolder() {
    if (lock >= 0) close(lock);
}

}  // namespace engine
