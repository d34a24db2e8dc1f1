// Reads the tables that some games keep as texts/NAME.txt in an extra bundle, which is there while the
// game runs.
#pragma once

#include <optional>
#include <string>

namespace casino {

class TextAssetDependencyLoader {
public:
    static std::optional<std::string> LoadTextAssetFromBundleIfAvailable(const std::string& bundle,
                                                                         const std::string& asset);
    // The text's bytes; empty when there is no such bundle or text.
    static std::string GetStringFromBundleAsset(const std::string& bundle, const std::string& asset) {
        return LoadTextAssetFromBundleIfAvailable(bundle, asset).value_or("");
    }
};

}  // namespace casino
