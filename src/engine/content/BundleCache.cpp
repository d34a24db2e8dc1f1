#include "engine/content/BundleCache.h"

#include <ranges>

#include "engine/Log.h"
#include "engine/content/FileBytes.h"

namespace engine {

namespace fs = std::filesystem;

bool BundleCache::Has(std::string_view address, const ContentHash& hash) const {
    std::error_code ignored;
    return hash.IsValid() && fs::is_regular_file(FileOf(address, hash), ignored);
}

std::optional<fs::path> BundleCache::Open(std::string_view address, const ContentHash& hash) try {
    if (!Has(address, hash)) return std::nullopt;
    const fs::path file = FileOf(address, hash);
    if (!checked.contains(file)) {
        if (ContentHash::Of(FileBytes(file)) != hash) {
            log::Warning("The cached bundle from {} is damaged and was removed", address);
            Remove(address, hash);
            return std::nullopt;
        }
        checked.insert(file);
    }
    return file;
} catch (const std::exception& error) {
    log::Error("The cached bundle from {} cannot be read: {}", address, error.what());
    return std::nullopt;
}

bool BundleCache::Store(std::string_view address, const ContentHash& hash, std::string_view received) try {
    if (!hash.IsValid() || ContentHash::Of(received) != hash) {
        log::Warning("What came from {} does not match its hash {} and was refused", address, hash.Text());
        return false;
    }
    const fs::path file = FileOf(address, hash);
    ReplaceFile(file, received);
    checked.insert(file);
    return true;
} catch (const std::exception& error) {
    log::Error("The bundle from {} cannot be kept: {}", address, error.what());
    return false;
}

bool BundleCache::StoreFile(std::string_view address, const ContentHash& hash, const fs::path& received) try {
    const bool isStored = Store(address, hash, FileBytes(received));
    fs::remove(received);
    return isStored;
} catch (const std::exception& error) {
    log::Error("The bundle from {} cannot be kept: {}", address, error.what());
    return false;
}

fs::path BundleCache::PlaceToReceive(std::string_view address, const ContentHash& hash) const {
    std::error_code ignored;  // the download itself will fail
    fs::create_directories(FolderOf(address), ignored);
    return FolderOf(address) / (hash.Text() + ".received");
}

void BundleCache::Remove(std::string_view address, const ContentHash& hash) {
    const fs::path file = FileOf(address, hash);
    std::error_code ignored;
    fs::remove(file, ignored);
    checked.erase(file);
}

void BundleCache::RemoveAllBut(const std::vector<std::pair<std::string, ContentHash>>& versions) {
    std::set<fs::path> kept;  // without extensions, since a download in progress has two
    for (const auto& [address, hash] : versions) kept.insert(FolderOf(address) / hash.Text());
    std::error_code error;
    std::vector<fs::path> all;
    for (const auto& entry : fs::recursive_directory_iterator(folder, error)) all.push_back(entry.path());
    // Each folder comes after what lies in it, and goes only if it is empty by then.
    for (const fs::path& path : all | std::views::reverse)
        if (!kept.contains(path.parent_path() / path.stem().stem()) && fs::remove(path, error))
            checked.erase(path);
}

bool BundleCache::Clear() {
    checked.clear();
    std::error_code error;
    fs::remove_all(folder, error);
    return !error;
}

fs::path BundleCache::FolderOf(std::string_view address) const {
    return folder / ContentHash::Of(address).Text();
}

fs::path BundleCache::FileOf(std::string_view address, const ContentHash& hash) const {
    return FolderOf(address) / (hash.Text() + ".zip");
}

}  // namespace engine
