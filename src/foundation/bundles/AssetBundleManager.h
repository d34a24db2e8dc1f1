// Downloads the content bundles that games come in, and mounts them. A bundle is downloaded from the content
// host when it is first needed, stays on the device for offline play, and lies over the app's own content
// while its game runs.
//
//     const std::vector<std::string> names{"halbrekkeno"};
//     co_await bundles.Fetch(names, showProgress);   // throws a DownloadFailure
//     bundles.MountFetched();
//     ... its scenes can be opened ...
#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/content/BundleCache.h"
#include "engine/content/BundleManifest.h"
#include "engine/core/Component.h"

namespace casino {

// Says why in the words that the player reads.
class DownloadFailure : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
    DownloadFailure() : runtime_error("Error occurred whilst downloading game.") {}
};

class AssetBundleManager : public engine::Component {
public:
    static inline engine::Ref<AssetBundleManager> instance;

    // From now on it is known what the content host has, so what counted as cached may be out of date. Raised
    // once in a run, since the lobby then sorts its games anew.
    static inline engine::Event<> OnManifestRetrieved;

    // Whether the bundle and all that it needs are on this device. Online, one that is known to be outdated
    // does not count.
    static bool IsBundleFullyCached(const std::string& name);
    // Deletes every downloaded bundle. The running game goes on.
    static bool DeleteDownloads();

    // Downloads a game's bundles, with all that they need: its own first, then the extra ones. What is there
    // already costs nothing. What cannot be brought up to date opens as it was last downloaded.
    engine::Routine Fetch(std::vector<std::string> names, std::function<void(float)> onProgress);
    // Lays the fetched bundles over the app's content, in place of the previous game's.
    void MountFetched();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    struct Version {
        std::string name;
        engine::ContentHash hash;
        double size = 0;  // bytes; only the manifest knows it
        bool operator==(const Version& other) const { return name == other.name && hash == other.hash; }
    };
    // All that one game is made of.
    struct BundleSet {
        std::vector<std::string> names;
        std::map<std::string, std::filesystem::path> archives;
    };

    void InternetAccessible(bool reachable);
    engine::Routine LoadManifest(double timeout);
    // Completes what is fetched from the device alone. False when something is missing.
    bool TakeFromDevice();
    engine::Routine DownloadNewest(std::function<void(float)> onProgress);
    engine::Routine Download(Version version, std::function<void(float)> onProgress);

    // What a bundle needs, and last the bundle itself, as the manifest has it or as it was last downloaded.
    // Empty when that is not known.
    std::vector<Version> VersionsInManifest(const std::string& name) const;
    static std::vector<Version> RecordedVersions(const std::string& name);
    static void SaveBundleAndDependencyHashes(const std::vector<Version>& versions);
    bool IsCached(const std::string& name) const;

    std::optional<engine::BundleCache> cache;
    std::filesystem::path temporary;  // of a run that keeps nothing
    bool isConnected = false;
    std::optional<engine::BundleManifest> manifest;
    engine::RunningRoutine manifestLoad;
    bool wasRetrieved = false;
    BundleSet fetched, mounted;
};

}  // namespace casino
