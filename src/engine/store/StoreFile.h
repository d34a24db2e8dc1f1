// The file behind a store: one table of names and values, written in whole transactions. A process that dies
// at any moment leaves either the old state or the new one.
#pragma once

#include <filesystem>
#include <optional>
#include <span>
#include <string>
#include <variant>
#include <vector>

struct sqlite3;

namespace engine {

using StoredValue = std::variant<int, float, std::string>;

struct StoredEntry {
    std::string name;
    std::optional<StoredValue> value;  // none in a change that deletes the name
};

class StoreFile {
public:
    // Makes the file when there is none. A damaged one is renamed, and an empty one takes its place.
    explicit StoreFile(std::filesystem::path path);
    ~StoreFile();
    StoreFile(const StoreFile&) = delete;
    StoreFile& operator=(const StoreFile&) = delete;

    bool IsOpen() const { return database; }

    // What the file held when it was opened; asking again gives nothing.
    std::vector<StoredEntry> TakeEntries() { return std::exchange(entries, {}); }

    enum class Care : uint8_t { ProcessMayDie, PowerMayFail };

    // Writes all of it or nothing. PowerMayFail waits until the disk holds these and all earlier changes,
    // which can take longer than a frame. False when the disk refuses.
    bool Write(bool deleteAllFirst, std::span<const StoredEntry> changes, Care care);

private:
    void Open();
    void Close();
    void SetAside(const std::string& damage);

    std::filesystem::path path;
    sqlite3* database = nullptr;
    std::vector<StoredEntry> entries;
    bool isFileOnDisk = false;
    bool isFailing = false;
};

}  // namespace engine
