#include "foundation/bundles/TextAssetDependencyLoader.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/content/Content.h"

namespace casino {

std::optional<std::string> TextAssetDependencyLoader::LoadTextAssetFromBundleIfAvailable(
    const std::string& bundle, const std::string& asset) {
    if (!engine::TheContent().IsMounted(bundle)) {
        engine::log::Debug("Dependency bundle {} not found in active dependency bundles.", bundle);
        return std::nullopt;
    }
    const std::string path = "texts/" + asset + ".txt";
    if (engine::TheContent().BundleOf(path) != bundle) return std::nullopt;
    return engine::TheContent().Read(path);
}

}  // namespace casino
