// Which of the app's builds this is, and what its scenes are called.
#pragma once

#include <string>

namespace casino {

class App {
public:
    enum class AppType : uint8_t { Lumora, Kestrava, OrmundSales, LumoraMobile, KestravaMobile, None };
    // The value of a role is also the number of its scene; game scenes follow.
    enum class Scenes : uint8_t { Init, Mother, Store, MemoryFlush };

    static constexpr AppType CurrentAppType = AppType::KestravaMobile;

    static constexpr bool IsLumora(AppType type = CurrentAppType) { return type == AppType::Lumora; }
    static constexpr bool IsKestrava(AppType type = CurrentAppType) { return type == AppType::Kestrava; }
    static constexpr bool IsLumoraMobile(AppType type = CurrentAppType) {
        return type == AppType::LumoraMobile;
    }
    static constexpr bool IsKestravaMobile(AppType type = CurrentAppType) {
        return type == AppType::KestravaMobile;
    }
    static constexpr bool IsPokerOrPokerMobile(AppType type = CurrentAppType) {
        return IsLumora(type) || IsLumoraMobile(type);
    }
    static constexpr bool IsKenoOrKenoMobile(AppType type = CurrentAppType) {
        return IsKestrava(type) || IsKestravaMobile(type);
    }
    static constexpr bool IsTablet(AppType type = CurrentAppType) {
        return IsLumora(type) || IsKestrava(type);
    }
    static constexpr bool IsMobile(AppType type = CurrentAppType) {
        return IsLumoraMobile(type) || IsKestravaMobile(type);
    }
    static constexpr bool IsOrmund(AppType type = CurrentAppType) { return type == AppType::OrmundSales; }
    static constexpr bool IsLM(AppType type = CurrentAppType) { return !IsOrmund(type); }

    static constexpr float CurrentAppVersion(AppType type = CurrentAppType) {
        constexpr float versions[] = {2.98f, 1.79f, 1.2f, 1.89f, 1.5f, 1.2f};
        return versions[static_cast<int>(type)];
    }

    static std::string InitScene(AppType type = CurrentAppType);
    static std::string MotherScene(AppType type = CurrentAppType);
    static std::string StoreScene(AppType type = CurrentAppType);
    static std::string GetScene(Scenes scene);
    static int GetSceneIndex(Scenes scene);
    // True for the four scenes that are the app's own, not a game's.
    static bool IsMotherScene(int sceneIndex) { return sceneIndex >= 0 && sceneIndex <= 3; }
    // The number of an open scene by its name: the role's, or 4 for any game.
    static int IndexOfScene(const std::string& name);
};

}  // namespace casino
