// Values kept under text keys from one run of the app to the next. Reads and changes happen in memory;
// changes reach the file together, when they are flushed.
#pragma once

#include <chrono>
#include <filesystem>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/store/Seal.h"
#include "engine/store/StoreFile.h"

namespace engine {

class Store {
public:
    // False when the file cannot be opened: then nothing reaches the next run.
    bool IsKept() const { return !file || file->IsOpen(); }

    bool Has(std::string_view key) const { return values.contains(key); }
    // The keys that begin like this, in alphabetical order.
    std::vector<std::string> KeysFrom(std::string_view beginning) const;
    void Delete(std::string_view key);
    void DeleteAll();

    // A value reads only as the kind that it was set as; as any other kind it gives the fallback.
    std::string GetText(std::string_view key, std::string_view fallback = {}) const;
    void SetText(std::string_view key, std::string_view text) { Set(key, std::string(text)); }

    // Once it returns true, all changes outlive a power cut. After a false they wait for the next flush.
    bool Flush() { return Write(StoreFile::Care::PowerMayFail); }

    // Changes outlive the process from now on. Does not wait for the disk.
    bool Save() { return Write(StoreFile::Care::ProcessMayDie); }

    // Call this once a frame. It writes changes that have waited a second. They outlive the process from then
    // on; a power cut may still take the last of them, since no frame waits for the disk.
    void FlushIfDue(std::chrono::steady_clock::time_point now);

protected:
    // An empty path keeps everything in memory only.
    Store(const std::filesystem::path& path, std::optional<Seal> seal);
    ~Store() { Flush(); }
    Store(const Store&) = delete;
    Store& operator=(const Store&) = delete;

    void Set(std::string_view key, StoredValue value);

    template <class T>
    const T* Find(std::string_view key) const {
        const auto found = values.find(key);
        return found == values.end() ? nullptr : std::get_if<T>(&found->second);
    }

private:
    bool Write(StoreFile::Care care);
    StoredEntry ChangeOf(const std::string& key) const;
    bool HasChanges() const { return wasCleared || !changedKeys.empty(); }

    std::map<std::string, StoredValue, std::less<>> values;
    std::set<std::string, std::less<>> changedKeys;
    bool wasCleared = false;
    bool isSafeFromPowerCut = true;
    std::optional<std::chrono::steady_clock::time_point> waitingSince;
    std::optional<Seal> seal;
    std::optional<StoreFile> file;
};

}  // namespace engine
