#include "foundation/App.h"

#include <array>
#include <stdexcept>

namespace casino {

namespace {

struct SceneNames {
    const char *init, *mother, *store;
};

constexpr std::array<SceneNames, 6> sceneNames{{
    {"Init", "Mother", "Store"},
    {"InitKeno", "MotherKeno", "StoreKeno"},
    {"Init", "OrmundMother", "Store"},
    {"InitMobile", "MobileMother", "StoreMobile"},
    {"InitKenoMobile", "MobileMotherKeno", "StoreKenoMobile"},
    {"Init", nullptr, "Store"},
}};

const SceneNames& NamesOf(App::AppType type) { return sceneNames.at(static_cast<size_t>(type)); }

}  // namespace

std::string App::InitScene(AppType type) { return NamesOf(type).init; }

std::string App::MotherScene(AppType type) {
    if (!NamesOf(type).mother) throw std::out_of_range("This build has no lobby");
    return NamesOf(type).mother;
}

std::string App::StoreScene(AppType type) { return NamesOf(type).store; }

std::string App::GetScene(Scenes scene) {
    switch (scene) {
        case Scenes::Init:
            return InitScene();
        case Scenes::Mother:
            return MotherScene();
        case Scenes::Store:
            return StoreScene();
        case Scenes::MemoryFlush:
            return "MemoryUnload";
    }
    return {};
}

int App::GetSceneIndex(Scenes scene) {
    const int index = static_cast<int>(scene);
    return index >= 1 && index <= 3 ? index : 0;
}

int App::IndexOfScene(const std::string& name) {
    for (const Scenes scene : {Scenes::Init, Scenes::Mother, Scenes::Store, Scenes::MemoryFlush})
        if (name == GetScene(scene)) return static_cast<int>(scene);
    return 4;
}

}  // namespace casino
