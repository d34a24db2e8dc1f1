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
        manifestLoad = Start(LoadManifest());
}

engine::Routine AssetBundleManager::LoadManifest() {
    const WebRequest request(
        {.address = AddressOf(BundlePathHelper::PlatformFolder), .timeout = manifestTimeout});
    co_await request;
    if (request.Reply().ok) manifest = engine::BundleManifest::Parse(request.Reply().body);
    if (!manifest) co_return;
    // Addresses contain the app's version, so what an earlier one downloaded would otherwise never go.
    std::vector<std::string> addresses;
    for (const auto& [name, bundle] : manifest->bundles) addresses.push_back(AddressOf(name));
    cache->RemoveAllBut(addresses);
    WarnOfMissingBundles(*manifest);
    OnManifestRetrieved.Raise();
}

bool AssetBundleManager::IsBundleFullyCached(const std::string& name) {
    return instance && instance->IsCached(name);
}

bool AssetBundleManager::IsCached(const std::string& name) const {
    const std::vector<Version> versions = RecordedVersions(name);
    if (versions.empty()) return false;
    if (manifest) {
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
    if (!manifest && isConnected && !std::ranges::all_of(names, IsBundleFullyCached)) {
        if (!manifestLoad.IsRunning()) manifestLoad = Start(LoadManifest());
        co_await manifestLoad.Ended();
    }

    // Offline, a game opens as it was last downloaded, even if there is news of what it needs.
    const bool usesManifest = manifest && (isConnected || !std::ranges::all_of(names, IsBundleFullyCached));
    std::vector<Version> wanted;
    for (const std::string& name : names) {
        const std::vector<Version> versions =
            usesManifest ? VersionsInManifest(name) : RecordedVersions(name);
        if (versions.empty()) throw isConnected ? DownloadFailure() : DownloadFailure(pleaseConnect);
        for (const Version& version : versions)
            if (!std::ranges::count(wanted, version.name, &Version::name)) wanted.push_back(version);
    }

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
        fetched.archives[version.name] = *archive;
        arrived += version.size;
    }
    if (!usesManifest) co_return;
    for (const std::string& name : names) {
        const std::vector<Version> versions = VersionsInManifest(name);
        SaveBundleAndDependencyHashes(versions);
        // Older versions of what other games need stay: their records may name them.
        const bool isNeeded = std::ranges::any_of(manifest->bundles, [&](const auto& other) {
            return std::ranges::count(other.second.needs, name) > 0;
        });
        if (!isNeeded) cache->RemoveOthers(AddressOf(name), versions.back().hash);
    }
}

engine::Routine AssetBundleManager::Download(Version version, std::function<void(float)> onProgress) {
    if (!isConnected) throw DownloadFailure(pleaseConnect);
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
    // The host may have newer versions than this manifest names: the next try asks for a fresh one.
    manifest.reset();
    throw DownloadFailure();
}

std::vector<AssetBundleManager::Version> AssetBundleManager::VersionsInManifest(
    const std::string& name) const {
    const auto* bundle = manifest->Find(name);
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
