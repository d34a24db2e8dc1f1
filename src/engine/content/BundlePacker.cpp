#include "engine/content/BundlePacker.h"

#include "engine/Log.h"
#include "engine/content/Archive.h"
#include "engine/content/Content.h"
#include "engine/content/ContentPath.h"
#include "engine/content/FileBytes.h"

namespace engine {

namespace fs = std::filesystem;

namespace {

using Files = std::map<std::string, std::string>;

[[noreturn]] void Fail(const fs::path& file, std::string_view reason) {
    throw std::runtime_error(fmt::format("{}: {}", file.string(), reason));
}

// Left behind by editors and file managers.
bool IsClutter(const std::string& fileName) { return fileName.front() == '.' || fileName.back() == '~'; }

Files ReadFolder(const fs::path& folder) {
    Files files;
    const auto follow = fs::directory_options::follow_directory_symlink;
    for (auto entry = fs::recursive_directory_iterator(folder, follow);
         entry != fs::recursive_directory_iterator(); ++entry) {
        if (IsClutter(entry->path().filename().string())) {
            entry.disable_recursion_pending();
        } else if (entry->is_regular_file()) {
            const std::string path = entry->path().lexically_relative(folder).generic_string();
            if (!IsContentPath(path)) Fail(entry->path(), "a name is made of letters, digits and \"_-+. \"");
            files[path] = ReadFile(entry->path(), maxContentFileSize);
        }
    }
    return files;
}

bool IsPacked(const fs::path& archive, const Files& files) try {
    return std::ranges::equal(
        Archive(FileBytes(archive)).Files(), files, [](const auto& packed, const auto& file) {
            return packed.first == file.first && packed.second.size == file.second.size() &&
                   packed.second.checksum == Checksum(file.second);
        });
} catch (const std::exception&) {
    return false;
}

// Finds everything that the bundles need, from what each of them names.
class Needs {
public:
    explicit Needs(const fs::path& content) : content(content) {}

    void Add(const std::string& bundle, const Files& files) {
        const auto description = files.find("bundle.json");
        try {
            direct[bundle] =
                description == files.end() ? std::vector<std::string>() : ParseNeeds(description->second);
        } catch (const std::exception& error) {
            Fail(DescriptionOf(bundle), error.what());
        }
        if (bundle == Content::core && !direct[bundle].empty())
            Fail(DescriptionOf(bundle), "the core is there before any other bundle, so it cannot need one");
    }

    std::vector<std::string> AllOf(const std::string& bundle) {
        std::vector<std::string> all;
        Collect(bundle, all);
        return all;
    }

private:
    fs::path DescriptionOf(const std::string& bundle) const { return content / bundle / "bundle.json"; }

    void Collect(const std::string& bundle, std::vector<std::string>& all) {
        trail.push_back(bundle);
        for (const std::string& needed : direct.at(bundle)) {
            if (needed == Content::core)
                Fail(DescriptionOf(bundle), "the core is always there: do not name it");
            if (!direct.contains(needed))
                Fail(DescriptionOf(bundle), fmt::format("there is no bundle \"{}\"", needed));
            if (std::ranges::count(trail, needed))
                Fail(DescriptionOf(bundle), fmt::format("\"{}\" needs this bundle itself", needed));
            if (std::ranges::count(all, needed)) continue;
            Collect(needed, all);
            all.push_back(needed);
        }
        trail.pop_back();
    }

    const fs::path& content;
    std::map<std::string, std::vector<std::string>> direct;
    std::vector<std::string> trail;
};

// Archives of bundles that are gone must not be found by the app any more.
void RemoveFormerArchives(const fs::path& output, const BundleManifest& manifest) {
    if (!fs::exists(output / "manifest.json")) return;
    const auto former = BundleManifest::Parse(FileBytes(output / "manifest.json"));
    if (!former) return;
    for (const auto& [name, bundle] : former->bundles)
        if (!manifest.Find(name)) fs::remove(output / bundle.file);
}

}  // namespace

BundleManifest PackBundles(const fs::path& content, const fs::path& output) {
    std::map<std::string, Files> bundles;
    Needs needs(content);
    for (const auto& entry : fs::directory_iterator(content)) {
        const std::string name = entry.path().filename().string();
        if (!entry.is_directory() || IsClutter(name)) continue;
        if (!IsBundleName(name))
            Fail(entry.path(), "a bundle's name is made of letters, digits and \"_-+. \"");
        if (Files files = ReadFolder(entry.path()); !files.empty())
            needs.Add(name, bundles[name] = std::move(files));
    }

    BundleManifest manifest;
    for (const auto& [name, files] : bundles) manifest.bundles[name].needs = needs.AllOf(name);

    for (const auto& [name, files] : bundles) {
        BundleManifest::Bundle& bundle = manifest.bundles[name];
        bundle.file = name + ".zip";
        const fs::path archive = output / bundle.file;
        if (!IsPacked(archive, files)) {
            ReplaceFile(archive, MakeArchive(files));
            log::Info("Packed {} files into {}", files.size(), archive.string());
        }
        const FileBytes packed(archive);
        bundle.size = std::string_view(packed).size();
        bundle.hash = ContentHash::Of(packed);
    }
    RemoveFormerArchives(output, manifest);
    ReplaceFile(output / "manifest.json", manifest.Text());
    return manifest;
}

}  // namespace engine
