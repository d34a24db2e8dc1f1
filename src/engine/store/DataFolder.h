// The folder for what outlives a run. It is for its owner alone, and for one running app at a time: two would
// overwrite each other's stores.
#pragma once

#include <filesystem>

namespace engine {

class DataFolder {
public:
    // Makes it when there is none, and throws when another app has it. An empty path is no folder.
    explicit DataFolder(std::filesystem::path path);
    ~DataFolder();
    DataFolder(const DataFolder&) = delete;
    DataFolder& operator=(const DataFolder&) = delete;

    static bool IsInUse(const std::filesystem::path& path);

    // Empty when there is no folder.
    std::filesystem::path File(const char* name) const { return path.empty() ? path : path / name; }

private:
    std::filesystem::path path;
    int lock = -1;
};

}  // namespace engine
