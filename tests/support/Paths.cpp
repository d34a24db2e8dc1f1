#include "support/Paths.h"

std::string SourcePath(const std::string& path) { return SOURCE_FOLDER "/" + path; }

std::string BuildPath(const std::string& path) { return BUILD_FOLDER "/" + path; }

const std::vector<std::filesystem::path>& BundleSources() {
    static const std::vector<std::filesystem::path> bundles = [] {
        std::vector<std::filesystem::path> found{SourcePath("content/core")};
        for (const char* kind : {"content/keno", "content/poker"})
            for (const auto& family : std::filesystem::directory_iterator(SourcePath(kind)))
                for (const auto& bundle : std::filesystem::directory_iterator(family))
                    found.push_back(bundle);
        return found;
    }();
    return bundles;
}

std::filesystem::path BundleSource(const std::string& bundle) {
    for (const std::filesystem::path& folder : BundleSources())
        if (folder.filename() == bundle) return folder;
    throw std::runtime_error("there is no bundle " + bundle);
}
