#pragma once

#include <filesystem>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/content/ContentHash.h"

namespace engine {

// The downloaded bundles, kept on disk for later runs. Each is known by the address it came from and by the
// hash of its content, so several versions of one address can lie side by side.
//
//     if (cache.Store(address, hash, received))
//         content.Mount("common", *cache.Open(address, hash));
class BundleCache {
public:
    explicit BundleCache(std::filesystem::path folder) : folder(std::move(folder)) {}

    bool Has(std::string_view address, const ContentHash& hash) const;

    // The archive to mount. Its content is checked the first time in a run: a damaged one is removed and not
    // returned, so that it can be downloaded again.
    std::optional<std::filesystem::path> Open(std::string_view address, const ContentHash& hash);

    // Keeps what was received. False, and a line in the log, when it does not match its hash or cannot be
    // written. A received file is gone afterwards either way.
    bool Store(std::string_view address, const ContentHash& hash, std::string_view received);
    bool StoreFile(std::string_view address, const ContentHash& hash, const std::filesystem::path& received);

    // Where to receive a bundle. What has arrived of a download that broke off waits there for the next try.
    std::filesystem::path PlaceToReceive(std::string_view address, const ContentHash& hash) const;

    void Remove(std::string_view address, const ContentHash& hash);
    // Keeps these versions, each an address and a hash, and what has arrived of them so far.
    void RemoveAllBut(const std::vector<std::pair<std::string, ContentHash>>& versions);

    // Deletes every bundle. False when some could not be deleted. Mounted ones stay readable.
    bool Clear();

private:
    std::filesystem::path FolderOf(std::string_view address) const;
    std::filesystem::path FileOf(std::string_view address, const ContentHash& hash) const;

    std::filesystem::path folder;
    std::set<std::filesystem::path> checked;
};

}  // namespace engine
