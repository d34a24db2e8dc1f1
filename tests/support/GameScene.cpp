#include "support/GameScene.h"

#include "support/Paths.h"

namespace {

namespace fs = std::filesystem;

// The kind of table that a scene or prefab leads to; empty for none.
std::string KindOf(const fs::path& file, const std::vector<fs::path>& bundles,
                   std::set<std::string>& visited) {
    std::stringstream content;
    content << std::ifstream(file).rdbuf();
    const std::string text = content.str();
    constexpr std::string_view use = "prefab=\"";
    for (size_t at = text.find(use); at != text.npos; at = text.find(use, at)) {
        at += use.size();
        const std::string prefab = text.substr(at, text.find('"', at) - at);
        if (prefab == "keno/table" || prefab == "poker/table") return prefab.substr(0, prefab.find('/'));
        if (!visited.insert(prefab).second) continue;
        for (const fs::path& bundle : bundles)
            if (const fs::path used = bundle / "prefabs" / (prefab + ".xml"); fs::exists(used))
                if (std::string kind = KindOf(used, bundles, visited); !kind.empty()) return kind;
    }
    return "";
}

std::vector<GameScene> FindGameScenes() {
    const std::vector<fs::path> bundles(fs::directory_iterator(SourcePath("content")), {});
    std::vector<GameScene> scenes;
    for (const fs::path& bundle : bundles) {
        std::error_code noScenes;
        for (const fs::path& file : fs::directory_iterator(bundle / "scenes", noScenes)) {
            std::set<std::string> visited;
            if (std::string kind = KindOf(file, bundles, visited); !kind.empty())
                scenes.push_back({file.stem(), kind});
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
