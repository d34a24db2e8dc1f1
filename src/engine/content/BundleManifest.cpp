#include "engine/content/BundleManifest.h"

#include <nlohmann/json.hpp>

#include "engine/Log.h"
#include "engine/content/ContentPath.h"

namespace engine {

using nlohmann::json;

const BundleManifest::Bundle* BundleManifest::Find(std::string_view name) const {
    const auto found = bundles.find(name);
    return found == bundles.end() ? nullptr : &found->second;
}

std::string BundleManifest::Text() const {
    json described = json::object();
    for (const auto& [name, bundle] : bundles)
        described[name] = {{"file", bundle.file},
                           {"size", bundle.size},
                           {"hash", bundle.hash.Text()},
                           {"needs", bundle.needs}};
    return json{{"bundles", described}}.dump(2) + "\n";
}

std::optional<BundleManifest> BundleManifest::Parse(std::string_view text) try {
    BundleManifest manifest;
    const json document = json::parse(text);
    for (const auto& [name, described] : document.at("bundles").get_ref<const json::object_t&>()) {
        Bundle bundle{.file = described.at("file"),
                      .size = described.at("size"),
                      .hash = ContentHash::Parse(described.at("hash").get_ref<const std::string&>()),
                      .needs = described.at("needs")};
        if (!IsBundleName(name) || !IsBundleName(bundle.file) || !bundle.hash.IsValid())
            throw std::runtime_error(fmt::format("the bundle \"{}\" is described wrongly", name));
        manifest.bundles[name] = std::move(bundle);
    }
    for (const auto& [name, bundle] : manifest.bundles)
        for (const std::string& needed : bundle.needs)
            if (!manifest.Find(needed))
                throw std::runtime_error(fmt::format("{} needs an unknown bundle", name));
    return manifest;
} catch (const std::exception& error) {
    log::Warning("The manifest of the content bundles cannot be used: {}", error.what());
    return std::nullopt;
}

std::vector<std::string> ParseNeeds(std::string_view text) {
    const json document = json::parse(text);
    for (const auto& [key, value] : document.get_ref<const json::object_t&>())
        if (key != "needs") throw std::runtime_error(fmt::format("\"{}\" is not known here", key));
    return document.value("needs", std::vector<std::string>());
}

}  // namespace engine
