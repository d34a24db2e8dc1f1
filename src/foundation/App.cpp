#include "foundation/App.h"

#include <array>
#include <stdexcept>

namespace casino {

namespace {

using enum App::AppType;

// In the order of AppType.
// clang-format off
constexpr std::array<App::Build, 6> builds{{
    {Lumora, "poker-tablet", "Lumora Video Poker", "Lumora", "LumoraTablet", 1024, 768,
     "Init", "Mother", "Store", "ADDITIVE_LMUI", 2.98f, "lm", "lmapp/", "Lumora"},
    {Kestrava, "keno-tablet", "Kestrava Keno", "Kestrava", "KestravaTablet", 1024, 768,
     "InitKeno", "MotherKeno", "StoreKeno", "ADDITIVE_KXUI", 1.79f, "keno", "kenoapp/", "Kestrava"},
    {OrmundSales, "partner", "Ormund Showroom", "Ormund", "OrmundSales", 1024, 768,
     "Init", "OrmundMother", "Store", "ADDITIVE_LMUI", 1.2f, "ormund", "lmapp/", "OrmundLM"},
    {LumoraMobile, "poker", "Lumora Video Poker", "Lumora", "LumoraPoker", 1280, 720,
     "InitMobile", "MobileMother", "StoreMobile", "ADDITIVE_LMMUI", 1.89f, "lmmobile", "lmmobileapp/", "LumoraMobile"},
    {KestravaMobile, "keno", "Kestrava Keno", "Kestrava", "KestravaKeno", 1280, 720,
     "InitKenoMobile", "MobileMotherKeno", "StoreKenoMobile", "ADDITIVE_KXMUI", 1.5f, "kenomobile", "kenomobileapp/", "KestravaMobile"},
    {None, "", "", "", "", 0, 0, "Init", nullptr, "Store", "", 1.2f, "", "lmapp/", "OrmundLM"},
}};
// clang-format on

}  // namespace

std::span<const App::Build> App::Builds() { return std::span(builds).first(builds.size() - 1); }

const App::Build& App::BuildOf(AppType type) { return builds.at(static_cast<size_t>(type)); }

std::string App::InitScene(AppType type) { return BuildOf(type).initScene; }

std::string App::MotherScene(AppType type) {
    if (!BuildOf(type).motherScene) throw std::out_of_range("This build has no lobby");
    return UsesRedesignedLobby ? "RedesignedMother" : BuildOf(type).motherScene;
}

std::string App::StoreScene(AppType type) { return BuildOf(type).storeScene; }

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
