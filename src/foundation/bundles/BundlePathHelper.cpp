#include "foundation/bundles/BundlePathHelper.h"

#include "foundation/Settings.h"

namespace casino {

std::string BundlePathHelper::CurrentAppTypeBundleDirectory(App::AppType type) {
    return App::BuildOf(type).bundleDirectory;
}

std::string BundlePathHelper::VersionFolder(App::AppType type) {
    return fmt::format("v{:.2f}", App::CurrentAppVersion(type));
}

std::string BundlePathHelper::FolderStructure() {
    return fmt::format("{}/{}/{}", CurrentAppTypeBundleDirectory(), VersionFolder(), PlatformFolder);
}

std::string BundlePathHelper::BundleUrl() { return Settings::current.content + FolderStructure() + "/"; }

}  // namespace casino
