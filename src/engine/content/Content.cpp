#include "engine/content/Content.h"

#include "engine/Log.h"
#include "engine/content/BundleManifest.h"
#include "engine/content/ContentPath.h"

namespace engine {

namespace fs = std::filesystem;

bool Content::Bundle::Has(std::string_view path) const {
    std::error_code ignored;
    return isFolder ? fs::is_regular_file(source / path, ignored) : archive.Files().contains(path);
}

std::string Content::Bundle::Read(std::string_view path) const {
    return isFolder ? ReadFile(source / path, maxContentFileSize)
                    : archive.Unpack(archive.Files().find(path)->second);
}

void Content::Bundle::AddNames(std::string_view folder, std::set<std::string>& names) const {
    const std::string start = std::string(folder) + "/";
    const auto add = [&](const std::string& path) {
        names.insert(path.substr(start.size(), path.rfind('.') - start.size()));
    };
    const Archive::Index& index = archive.Files();
    for (auto file = index.lower_bound(start); file != index.end() && file->first.starts_with(start); ++file)
        add(file->first);
    std::error_code noSuchFolder;
    if (isFolder)
        for (const auto& entry : fs::recursive_directory_iterator(source / folder, noSuchFolder))
            if (const std::string path = entry.path().lexically_relative(source).generic_string();
                entry.is_regular_file() && IsContentPath(path))
                add(path);
}

Content::Content(fs::path home) : home(std::move(home)) {
    if (!Mount(core)) throw std::runtime_error("the app's content is missing from " + this->home.string());
}

bool Content::Mount(const std::string& name, const fs::path& archive) try {
    if (!IsBundleName(name)) throw std::runtime_error("this is not a name for a bundle");
    Bundle bundle;
    bundle.name = name;
    bundle.isFolder = archive.empty() && fs::is_directory(home / name);
    if (bundle.isFolder) {
        bundle.source = home / name;
    } else {
        bundle.source = archive.empty() ? home / (name + ".zip") : archive;
        bundle.bytes = FileBytes(bundle.source);
        bundle.archive = Archive(bundle.bytes);
    }
    if (bundle.Has("bundle.json")) bundle.needs = ParseNeeds(bundle.Read("bundle.json"));
    Unmount(name);
    bundles.push_back(std::move(bundle));
    Arrange();
    return true;
} catch (const std::exception& error) {
    log::Error("The bundle {} cannot be mounted: {}", name, error.what());
    return false;
}

void Content::MountAllAtHome() {
    for (const auto& entry : fs::directory_iterator(home)) {
        fs::path name = entry.path().filename();
        if (name.extension() == ".zip")
            name.replace_extension();
        else if (!entry.is_directory())
            continue;
        if (IsBundleName(name.string()) && !IsMounted(name.string())) Mount(name.string());
    }
}

void Content::Unmount(std::string_view name) {
    std::erase_if(bundles, [&](const Bundle& bundle) { return bundle.name == name; });
}

bool Content::IsMounted(std::string_view name) const {
    return std::ranges::count(bundles, name, &Bundle::name);
}

std::optional<std::string> Content::Read(std::string_view path) const try {
    const Bundle* bundle = Find(path);
    return bundle ? std::optional(bundle->Read(path)) : std::nullopt;
} catch (const std::exception& error) {
    log::Error("{} cannot be read: {}", SourceOf(path), error.what());
    return std::nullopt;
}

std::set<std::string> Content::NamesBeyondCore(std::string_view folder) const {
    std::set<std::string> names;
    for (const Bundle& bundle : bundles)
        if (bundle.name != core) bundle.AddNames(folder, names);
    return names;
}

std::string Content::BundleOf(std::string_view path) const {
    const Bundle* bundle = Find(path);
    return bundle ? bundle->name : "";
}

std::string Content::SourceOf(std::string_view path) const {
    const Bundle* bundle = Find(path);
    if (!bundle) return "";
    // The place where it is edited, even when the folder is reached through a link.
    return bundle->isFolder ? fs::canonical(bundle->source / path).string()
                            : (bundle->source / path).string();
}

const Content::Bundle* Content::Find(std::string_view path) const {
    if (!IsContentPath(path)) return nullptr;
    const auto found = std::ranges::find_if(bundles, [&](const Bundle& bundle) { return bundle.Has(path); });
    return found == bundles.end() ? nullptr : &*found;
}

void Content::Arrange() {
    std::ranges::sort(bundles, std::greater(), &Bundle::name);
    std::vector<Bundle> arranged;  // the last one to look in comes first
    const auto place = [&](const auto& self, std::string_view name) -> void {
        const auto found = std::ranges::find(bundles, name, &Bundle::name);
        if (found == bundles.end()) return;
        Bundle bundle = std::move(*found);
        bundles.erase(found);
        for (const std::string& needed : bundle.needs) self(self, needed);
        arranged.push_back(std::move(bundle));
    };
    place(place, core);
    while (!bundles.empty()) place(place, std::string(bundles.front().name));
    std::ranges::reverse(arranged);
    bundles = std::move(arranged);
}

}  // namespace engine
