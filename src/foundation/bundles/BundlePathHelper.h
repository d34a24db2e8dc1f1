// Where the content host keeps the bundles of this build and version.
#pragma once

#include <string>

#include "foundation/App.h"

namespace casino {

class BundlePathHelper {
public:
    // The host's name for this platform. The manifest is the bundle of that name.
    static constexpr const char* PlatformFolder = "Android";

    static std::string CurrentAppTypeBundleDirectory(App::AppType type = App::CurrentAppType);
    // "v1.50"
    static std::string VersionFolder(App::AppType type = App::CurrentAppType);
    static std::string FolderStructure();
    // Ends with "/": a bundle's name follows.
    static std::string BundleUrl();
};

}  // namespace casino
