#include "engine/store/DataFolder.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace engine {

// A folder that cannot be made or locked is left to the stores, which say that nothing will be kept.
DataFolder::DataFolder(std::filesystem::path where) : path(std::move(where)) {
    if (path.empty()) return;
    std::error_code error;
    std::filesystem::create_directories(path, error);
    lock = open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (lock < 0) return;
    if (flock(lock, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        close(lock);
        throw std::runtime_error("The app is running already with the data in " + path.string());
    }
    struct stat status {};
    const bool isSharedOnPurpose = fstat(lock, &status) == 0 && (status.st_mode & S_ISVTX);
    if (!isSharedOnPurpose) fchmod(lock, S_IRWXU);
}

bool DataFolder::IsInUse(const std::filesystem::path& path) {
    const int folder = open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder < 0) return false;
    const bool isLocked = flock(folder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
    close(folder);
    return isLocked;
}

DataFolder::~DataFolder() {
    if (lock >= 0) close(lock);
}

}  // namespace engine
