#include "support/PowerCut.h"

#include <unistd.h>

namespace fs = std::filesystem;

namespace {

struct Watched {
    fs::path folder, safe;
};
std::optional<Watched> watched;

void KeepSafe(int file) {
    if (!watched) return;
    std::error_code ignored;
    const fs::path path = fs::read_symlink("/proc/self/fd/" + std::to_string(file), ignored);
    if (path.parent_path() == watched->folder && fs::is_regular_file(path, ignored))
        fs::copy_file(path, watched->safe / path.filename(), fs::copy_options::overwrite_existing);
}

}  // namespace

// These replace the system's functions, also for the libraries. What tests write is gone before any power
// cut, so none waits for the disk.
extern "C" int fdatasync(int file) { return KeepSafe(file), 0; }
extern "C" int fsync(int file) { return KeepSafe(file), 0; }

PowerCut::PowerCut(fs::path where) : folder(fs::canonical(where)) {
    fs::copy(folder, safe.Path());
    watched = {folder, safe.Path()};
}

PowerCut::~PowerCut() { watched.reset(); }

const TemporaryFolder& PowerCut::Strike() {
    for (const auto& file : fs::directory_iterator(folder)) {
        const fs::path name = file.path().filename();
        if (!file.is_regular_file() || name.extension() == ".db-shm") continue;
        if (fs::exists(safe / name))
            fs::copy_file(safe / name, left / name, fs::copy_options::overwrite_existing);
        else
            left.Write(name, "");
    }
    return left;
}
