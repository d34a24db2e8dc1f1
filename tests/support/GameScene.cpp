#include "support/GameScene.h"

#include "support/BytesOf.h"
#include "support/Paths.h"

namespace {

namespace fs = std::filesystem;

// Every test process asks, so each prefab is read once only.
class TableKinds {
public:
    explicit TableKinds(const std::vector<fs::path>& bundles) {
        for (const fs::path& bundle : bundles) {
            const std::string folder = bundle / "prefabs";
            std::error_code noPrefabs;
            for (const auto& file : fs::recursive_directory_iterator(folder, noPrefabs))
                if (const std::string& path = file.path().native(); path.ends_with(".xml"))
                    unread.emplace(path.substr(folder.size() + 1, path.rfind('.') - folder.size() - 1), path);
        }
    }

    // The kind of table that a scene or prefab leads to; empty for none.
    std::string OfFile(const std::string& file) {
        const std::string text = BytesOf(file);
        constexpr std::string_view use = "prefab=\"";
        for (size_t at = text.find(use); at != text.npos; at = text.find(use, at)) {
            at += use.size();
            if (std::string kind = OfPrefab(text.substr(at, text.find('"', at) - at)); !kind.empty())
                return kind;
        }
        return "";
    }

private:
    std::string OfPrefab(const std::string& name) {
        const auto [known, isNew] = kinds.try_emplace(name);
        if (isNew && unread.contains(name)) known->second = OfFile(unread.extract(name).mapped());
        return known->second;
    }

    std::map<std::string, std::string> unread;  // the files of prefabs
    std::map<std::string, std::string> kinds{{"keno/table", "keno"}, {"poker/table", "poker"}};
};

std::vector<GameScene> FindGameScenes() {
    const std::vector<fs::path>& bundles = BundleSources();
    TableKinds kinds(bundles);
    std::vector<GameScene> scenes;
    for (const fs::path& bundle : bundles) {
        std::error_code noScenes;
        for (const fs::path& file : fs::directory_iterator(bundle / "scenes", noScenes)) {
            // A gallery shows pieces of the kit to developers.
            if (file.stem().native().ends_with("Gallery")) continue;
            if (std::string kind = kinds.OfFile(file); !kind.empty()) scenes.push_back({file.stem(), kind});
        }
    }
    std::ranges::sort(scenes, {}, &GameScene::name);
    return scenes;
}

}  // namespace

const std::vector<GameScene>& GameScene::All() {
    static const std::vector<GameScene> scenes = FindGameScenes();
    return scenes;
}

const GameScene& GameScene::Named(const std::string& name) {
    const auto found = std::ranges::find(All(), name, &GameScene::name);
    if (found == All().end()) throw std::runtime_error("there is no game scene " + name);
    return *found;
}
