#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/content/ContentHash.h"

namespace engine {

// What the packer tells the app about each bundle: where it is, what it holds and what it needs.
struct BundleManifest {
    struct Bundle {
        std::string file;  // beside the manifest
        uint64_t size = 0;
        ContentHash hash;
        std::vector<std::string> needs;  // directly or through others, each after what it needs itself
    };

    std::map<std::string, Bundle, std::less<>> bundles;

    const Bundle* Find(std::string_view name) const;
    std::string Text() const;

    // Nothing, and a line in the log, when the text is not a manifest that can be relied on.
    static std::optional<BundleManifest> Parse(std::string_view text);
};

// The bundles that a bundle.json names: {"needs": ["common"]}. Throws when it says anything else.
std::vector<std::string> ParseNeeds(std::string_view text);

}  // namespace engine
