#include "engine/content/BundleCache.h"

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

void BundleCache::RemoveOthers(std::string_view address, const ContentHash& kept) {
    std::error_code error;
    for (const auto& entry : fs::directory_iterator(FolderOf(address), error))
        if (entry.path() != FileOf(address, kept)) {
            checked.erase(entry.path());
            fs::remove(entry.path(), error);
        }
}

void BundleCache::RemoveAllBut(const std::vector<std::string>& addresses) {
    std::set<fs::path> kept;
    for (const std::string& address : addresses) kept.insert(FolderOf(address));
    std::error_code error;
    for (const auto& entry : fs::directory_iterator(folder, error))
        if (!kept.contains(entry.path())) fs::remove_all(entry.path(), error);
    std::erase_if(checked, [&](const fs::path& file) { return !kept.contains(file.parent_path()); });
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
