#include "MembersFolder.h"

#include <cstdlib>
#include <memory>

#include <SDL_filesystem.h>
#include <fcntl.h>
#include <fmt/format.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include "Context.h"

namespace service {

namespace fs = std::filesystem;

namespace {

// Only such a folder is moved: a link leads to where somebody keeps the members on purpose, and root would take
// them away from their user.
bool IsOwnFolder(const fs::path& path) {
    struct stat status {};
    return lstat(path.c_str(), &status) == 0 && S_ISDIR(status.st_mode) && status.st_uid == geteuid();
}

// Returns whether everything on the folder's disk has been written.
bool SyncDiskOf(const fs::path& folder) {
    const int file = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    const bool isSafe = file >= 0 && syncfs(file) == 0;
    if (file >= 0) close(file);
    return isSafe;
}

// Whenever this is interrupted, all members are still in one of the two places. `to` has to be empty.
void Move(const fs::path& from, const fs::path& to) {
    const fs::path books = from / "service.db";
    // Puts all changes into this one file. Throws if a service still uses it.
    Database(books, true).Run("PRAGMA journal_mode = DELETE");

    const fs::path copy = to.string() + ".unfinished";
    remove_all(copy);
    try {
        fs::copy(from, copy, fs::copy_options::recursive);
        if (!SyncDiskOf(copy)) throw std::runtime_error("cannot write " + copy.string());
        rename(copy, to);
    } catch (...) {
        std::error_code ignored;
        remove_all(copy, ignored);
        throw;
    }
    std::error_code ignored;
    if (SyncDiskOf(to)) rename(books, from / "service.db.moved", ignored);
}

}  // namespace

fs::path MembersFolder(const fs::path& former) {
    // After `sudo ./run`, members have to be found without sudo.
    if (geteuid() == 0 && std::getenv("SUDO_UID")) return former;
    // The app finds its own folder in the same way.
    const std::unique_ptr<char, decltype(&SDL_free)> found(SDL_GetPrefPath("Corvane", "service"), SDL_free);
    if (!found) return former;
    const fs::path folder = fs::canonical(found.get());
    // Two services would undo each other's changes. The lock lasts until this one ends.
    const int lock = open(folder.parent_path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (flock(lock, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK)
        throw std::runtime_error(
            fmt::format("another service has the members in {}: close the other copy of the project first",
                        folder.string()));
    std::error_code ignored;
    if (!exists(former / "service.db", ignored)) return folder;
    if (!is_empty(folder)) {
        Log(fmt::format(
            "The members in {} are not in play, since {} has others. While no app is open, delete or rename "
            "the folder that you do not need.",
            former.string(), folder.string()));
        return folder;
    }
    if (!IsOwnFolder(former)) return former;
    try {
        Move(former, folder);
        return folder;
    } catch (const std::exception& error) {
        Log(
            fmt::format("Do not delete {}: the members are still there, since they cannot be moved to {}. "
                        "Is its disk full? ({})",
                        former.string(), folder.string(), error.what()));
        return former;
    }
}

}  // namespace service
