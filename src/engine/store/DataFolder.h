// The folder for what outlives a run. It is for its owner alone, and for one running app at a time: two would
// overwrite each other's stores. An app that has just been closed gets a moment to let go of it.
#pragma once

#include <filesystem>

namespace engine {

class DataFolder {
public:
    // Creates the folder when there is none. An empty path means no folder. When another app has it, throws,
    // or with `hasOneForEachCopy` takes the first free one of FOLDER-2, FOLDER-3 and so on.
    explicit DataFolder(std::filesystem::path path, bool hasOneForEachCopy = false);
    ~DataFolder();
    DataFolder(const DataFolder&) = delete;
    DataFolder& operator=(const DataFolder&) = delete;

    const std::filesystem::path& Path() const { return path; }
    // Empty when there is no folder.
    std::filesystem::path File(const char* name) const { return path.empty() ? path : path / name; }

private:
    // False when another app has it.
    bool Take();

    std::filesystem::path path;
    int lock = -1;
};

}  // namespace engine
