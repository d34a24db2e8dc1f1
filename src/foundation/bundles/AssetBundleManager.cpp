#include "foundation/bundles/AssetBundleManager.h"

#include <fmt/ranges.h>
#include <nlohmann/json.hpp>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/content/Content.h"
#include "engine/core/World.h"
#include "engine/draw/Pictures.h"
#include "engine/scene/SceneReader.h"
#include "engine/sound/SoundMixer.h"
#include "engine/store/Preferences.h"
#include "foundation/bundles/BundlePathHelper.h"
#include "foundation/bundles/WebRequest.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "foundation/messages/Messenger.h"

namespace casino {

REGISTER_COMPONENT(AssetBundleManager);

using engine::ContentHash;

namespace {

constexpr double manifestTimeout = 20;
// For players who have an older version of the game, and could be playing it meanwhile.
constexpr double shortManifestTimeout = 5;
// A download that has brought nothing for this many seconds is given up.
constexpr double longestSilence = 20;

// In bytes, whatever the manifest says.
constexpr double largestBundle = 128 << 20;

constexpr const char* pleaseConnect = "Please connect to the internet to download new games.";

std::string RecordKey(const std::string& name) { return "bundles_" + name; }
std::string AddressOf(const std::string& name) { return BundlePathHelper::BundleUrl() + name; }

void WarnOfMissingBundles(const engine::BundleManifest& manifest) {
    std::vector<std::string> missing;
    for (const auto& [game, info] : GameManagementInterface::GameInfo())
        if (!info.assetBundleName.empty() && !manifest.Find(info.assetBundleName))
            missing.push_back(info.assetBundleName);
    if (!missing.empty())
        engine::log::Warning("The content host lacks these games' bundles: {}", fmt::join(missing, ", "));
}

// Called before bundles are unmounted and after others are mounted: what was read while others were mounted
// has to be read again.
void ForgetGameFiles() {
    for (const std::string& name : engine::TheContent().NamesBeyondCore("pictures"))
        engine::ThePictures().Reload(name);
    for (const std::string& name : engine::TheContent().NamesBeyondCore("sounds"))
        engine::TheSounds().Release(name);
    engine::TheSceneReader().Forget();
}

}  // namespace

void AssetBundleManager::OnWake() {
    instance = this;
    std::filesystem::path home = engine::TheEngine().DataFolder();
    if (home.empty()) {
        std::string name = std::filesystem::temp_directory_path() / "casino-XXXXXX";
        if (!mkdtemp(name.data())) engine::log::Error("The folder {} cannot be made", name);
        home = temporary = name;
    }
    cache.emplace(home / "bundles");
}

void AssetBundleManager::OnDestroy() {
    std::error_code ignored;
    if (!temporary.empty()) std::filesystem::remove_all(temporary, ignored);
}

void AssetBundleManager::OnEnable() {
    Listen(Messenger::On<MessengerMessageType::InternetAccessible>(),
           &AssetBundleManager::InternetAccessible);
}

void AssetBundleManager::InternetAccessible(bool reachable) {
    isConnected = reachable;
    // A player of the partner's build opens no games.
    if (App::IsLM() && reachable && !manifest && !manifestLoad.IsRunning())
        manifestLoad = Start(LoadManifest(manifestTimeout));
}

engine::Routine AssetBundleManager::LoadManifest(double timeout) {
    const WebRequest request({.address = AddressOf(BundlePathHelper::PlatformFolder), .timeout = timeout});
    co_await request;
    manifest = request.Reply().ok ? engine::BundleManifest::Parse(request.Reply().body) : std::nullopt;
    if (!manifest || std::exchange(wasRetrieved, true)) co_return;

    // What the games were last made of stays, for offline play. Nothing has been downloaded in this run yet, so
    // a killed app would find the same records.
    std::vector<std::pair<std::string, ContentHash>> kept;
    for (const auto& [name, bundle] : manifest->bundles) {
        kept.emplace_back(AddressOf(name), bundle.hash);
        for (const Version& version : RecordedVersions(name))
            kept.emplace_back(AddressOf(version.name), version.hash);
    }
    cache->RemoveAllBut(kept);
    WarnOfMissingBundles(*manifest);
    OnManifestRetrieved.Raise();
}

bool AssetBundleManager::IsBundleFullyCached(const std::string& name) {
    return instance && instance->IsCached(name);
}

bool AssetBundleManager::IsCached(const std::string& name) const {
    const std::vector<Version> versions = RecordedVersions(name);
    if (versions.empty()) return false;
    if (manifest && isConnected) {
        const auto* newest = manifest->Find(name);
        if (!newest || newest->hash != versions.back().hash) return false;
    }
    return std::ranges::all_of(versions, [this](const Version& version) {
        return cache->Has(AddressOf(version.name), version.hash);
    });
}

bool AssetBundleManager::DeleteDownloads() { return instance && instance->cache->Clear(); }

engine::Routine AssetBundleManager::Fetch(std::vector<std::string> names,
                                          std::function<void(float)> onProgress) {
    fetched = {names, {}};
    if (names == mounted.names) co_return;
    const bool isHere = TakeFromDevice();
    const bool isNewest = !manifest || std::ranges::all_of(names, [this](const std::string& name) {
        return RecordedVersions(name) == VersionsInManifest(name);
    });
    if (isHere && (isNewest || !isConnected)) co_return;
    if (!isConnected) throw DownloadFailure(pleaseConnect);
    try {
        // The host may have got newer versions, or new games, since it was last asked.
        manifestLoad.Stop();
        manifestLoad = Start(LoadManifest(isHere ? shortManifestTimeout : manifestTimeout));
        co_await manifestLoad.Ended();
        co_await DownloadNewest(std::move(onProgress));
    } catch (const DownloadFailure&) {
        // Better the older version than none.
        if (!isHere) throw;
    }
}

bool AssetBundleManager::TakeFromDevice() {
    for (const std::string& name : fetched.names) {
        const std::vector<Version> versions = RecordedVersions(name);
        if (versions.empty()) return false;
        for (const Version& version : versions) {
            const auto archive = cache->Open(AddressOf(version.name), version.hash);
            if (!archive) return false;
            fetched.archives.emplace(version.name, *archive);
        }
    }
    return true;
}

engine::Routine AssetBundleManager::DownloadNewest(std::function<void(float)> onProgress) {
    std::vector<Version> wanted;
    for (const std::string& name : fetched.names) {
        const std::vector<Version> versions = VersionsInManifest(name);
        if (versions.empty()) throw DownloadFailure();
        for (const Version& version : versions)
            if (!std::ranges::count(wanted, version)) wanted.push_back(version);
    }

    std::map<std::string, std::filesystem::path> archives;
    double whole = 0, arrived = 0;
    for (const Version& version : wanted) whole += version.size;
    for (const Version& version : wanted) {
        const std::string address = AddressOf(version.name);
        auto archive = cache->Open(address, version.hash);
        if (!archive) {
            co_await Download(version, [&](float share) {
                onProgress(static_cast<float>((arrived + share * version.size) / whole));
            });
            archive = cache->Open(address, version.hash);
            if (!archive) throw DownloadFailure();
        }
        archives[version.name] = *archive;
        arrived += version.size;
    }
    fetched.archives = std::move(archives);
    for (const std::string& name : fetched.names) SaveBundleAndDependencyHashes(VersionsInManifest(name));
}

engine::Routine AssetBundleManager::Download(Version version, std::function<void(float)> onProgress) {
    const std::string address = AddressOf(version.name);
    const std::filesystem::path received = cache->PlaceToReceive(address, version.hash);
    double lastNews = engine::TheWorld().Now();
    const WebRequest request({.address = address,
                              .largestReply = static_cast<size_t>(std::min(version.size, largestBundle)),
                              .file = received,
                              .onProgress = [&](float share) {
                                  lastNews = engine::TheWorld().Now();
                                  onProgress(share);
                              }});
    co_await engine::Until([&] {
        return request.IsDone() || !isConnected || engine::TheWorld().Now() > lastNews + longestSilence;
    });
    const std::string error = request.IsDone() ? request.Reply().error : "Connection lost";
    if (error.empty() && cache->StoreFile(address, version.hash, received)) co_return;
    if (!error.empty()) engine::log::Warning("Bundle Download Failed: Error = {}", error);
    throw DownloadFailure();
}

std::vector<AssetBundleManager::Version> AssetBundleManager::VersionsInManifest(
    const std::string& name) const {
    const auto* bundle = manifest ? manifest->Find(name) : nullptr;
    if (!bundle) return {};
    std::vector<Version> versions;
    const auto add = [&](const std::string& which, const engine::BundleManifest::Bundle& one) {
        versions.push_back({which, one.hash, static_cast<double>(one.size)});
    };
    for (const std::string& needed : bundle->needs) add(needed, *manifest->Find(needed));
    add(name, *bundle);
    return versions;
}

// {"bundleName":"halbrekkeno","bundleHash":"0123...","dependencies":{"common":"common=4567..."}}
std::vector<AssetBundleManager::Version> AssetBundleManager::RecordedVersions(const std::string& name) try {
    const std::string text = engine::ThePreferences().GetText(RecordKey(name));
    if (text.empty()) return {};
    const auto record = nlohmann::ordered_json::parse(text);
    std::vector<Version> versions;
    const auto add = [&](const std::string& which, const std::string& hash) {
        versions.push_back({which, ContentHash::Parse(hash)});
    };
    if (record.contains("dependencies"))
        for (const std::string entry : record["dependencies"])
            add(entry.substr(0, entry.find('=')), entry.substr(entry.find('=') + 1));
    add(name, record.at("bundleHash"));
    const bool isWhole = std::ranges::all_of(versions, &ContentHash::IsValid, &Version::hash);
    return isWhole ? versions : std::vector<Version>();
} catch (const nlohmann::json::exception& error) {
    engine::log::Warning("The record of the bundle {} cannot be read: {}", name, error.what());
    return {};
}

void AssetBundleManager::SaveBundleAndDependencyHashes(const std::vector<Version>& versions) {
    const Version& bundle = versions.back();
    nlohmann::ordered_json record{{"bundleName", bundle.name}, {"bundleHash", bundle.hash.Text()}};
    for (const Version& version : versions)
        if (&version != &bundle)
            record["dependencies"][version.name] = version.name + "=" + version.hash.Text();
    engine::ThePreferences().SetText(RecordKey(bundle.name), record.dump());
}

void AssetBundleManager::MountFetched() {
    if (fetched.names == mounted.names) return;
    ForgetGameFiles();
    for (const auto& [name, archive] : std::exchange(mounted, fetched).archives)
        engine::TheContent().Unmount(name);
    const bool areMounted = std::ranges::all_of(mounted.archives, [](const auto& bundle) {
        return engine::TheContent().Mount(bundle.first, bundle.second);
    });
    ForgetGameFiles();
    if (!areMounted) throw DownloadFailure();
}

}  // namespace casino
