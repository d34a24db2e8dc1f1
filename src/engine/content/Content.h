#pragma once

#include <filesystem>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/content/Archive.h"
#include "engine/content/FileBytes.h"

namespace engine {

// The scenes, pictures, sounds and texts of the app: all mounted bundles, laid over one another as one tree
// of files. Where two bundles hold the same path, the one that needs the other wins, then the first by name;
// `core` comes last. So what is found depends on what is mounted, never on which bundle came first.
//
// One object for the app, changed on the main thread only.
class Content {
public:
    // The bundle that is always mounted, with all that the app needs before any download.
    static constexpr const char* core = "core";

    // `home` holds a bundle as an archive that the packer made or, in a development run, as its source
    // folder, whose edits show at the next reading. Throws when it holds no core.
    explicit Content(std::filesystem::path home);

    // Mounts a bundle in place of a mounted one of that name: from `archive`, such as a downloaded one, or
    // from home when none is given. False, and a line in the log, when the archive is damaged or unfit.
    bool Mount(const std::string& bundle, const std::filesystem::path& archive = {});
    void MountAllAtHome();
    void Unmount(std::string_view bundle);
    bool IsMounted(std::string_view bundle) const;

    // The bytes of a file such as "pictures/ball.svg", or nothing when no mounted bundle has it.
    std::optional<std::string> Read(std::string_view path) const;
    bool Exists(std::string_view path) const { return Find(path); }

    // What the bundles other than core have in a folder: "ui/panel" for pictures/ui/panel.svg.
    std::set<std::string> NamesBeyondCore(std::string_view folder) const;

    // The name of the bundle that a file is read from, and where it really lies, for messages. Empty when
    // there is no such file.
    std::string BundleOf(std::string_view path) const;
    std::string SourceOf(std::string_view path) const;

private:
    struct Bundle {
        std::string name;
        std::filesystem::path source;
        bool isFolder = false;
        FileBytes bytes;
        Archive archive;
        std::vector<std::string> needs;

        bool Has(std::string_view path) const;
        std::string Read(std::string_view path) const;
        void AddNames(std::string_view folder, std::set<std::string>& names) const;
    };

    const Bundle* Find(std::string_view path) const;
    void Arrange();

    std::filesystem::path home;
    std::vector<Bundle> bundles;  // in the order in which files are looked for
};

}  // namespace engine
