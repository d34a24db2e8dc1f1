#include "foundation/bundles/BundlePathHelper.h"

#include "foundation/Settings.h"

namespace casino {

std::string BundlePathHelper::CurrentAppTypeBundleDirectory(App::AppType type) {
    constexpr const char* directories[] = {"Lumora",       "Kestrava",       "OrmundLM",
                                           "LumoraMobile", "KestravaMobile", "OrmundLM"};
    return directories[static_cast<size_t>(type)];
}

std::string BundlePathHelper::VersionFolder(App::AppType type) {
    return fmt::format("v{:.2f}", App::CurrentAppVersion(type));
}

std::string BundlePathHelper::FolderStructure() {
    return fmt::format("{}/{}/{}", CurrentAppTypeBundleDirectory(), VersionFolder(), PlatformFolder);
}

std::string BundlePathHelper::BundleUrl() { return Settings::current.content + FolderStructure() + "/"; }

}  // namespace casino
