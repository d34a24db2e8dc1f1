#pragma once

#include <filesystem>

#include "engine/content/BundleManifest.h"

namespace engine {

// Packs every bundle folder of `content` into an archive in `output`, and writes the manifest.json beside
// them. What has not changed is left as it is. Throws, naming the file, when a bundle cannot be packed or
// needs what it cannot have.
BundleManifest PackBundles(const std::filesystem::path& content, const std::filesystem::path& output);

}  // namespace engine
