// Which of the app's builds this is, and what its scenes are called.
#pragma once

#include <span>
#include <string>

namespace casino {

class App {
public:
    enum class AppType : uint8_t { Lumora, Kestrava, OrmundSales, LumoraMobile, KestravaMobile, None };
    // The roles of the app's own scenes. A role's value is also the number of its scene; game scenes follow.
    enum class Scenes : uint8_t { Init, Mother, Store, MemoryFlush };

    // The data in which one build differs from the next.
    struct Build {
        AppType type;
        const char* option;                      // after --app
        const char *title, *brand, *dataFolder;  // the brand's pictures lie in brand/<brand>
        int width, height;                       // of the window
        const char *initScene, *motherScene, *storeScene, *overlayScene;
        float version;
        // What the operator knows it by: in requests, on the web site, on the content host.
        const char *serviceName, *sitePrefix, *bundleDirectory;
    };

    // Both are chosen before the engine starts, and stay as they are while it runs.
    static inline AppType CurrentAppType = AppType::KestravaMobile;
    static inline bool UsesRedesignedLobby = false;

    // The five that can be started.
    static std::span<const Build> Builds();
    static const Build& BuildOf(AppType type = CurrentAppType);

    static bool IsLumora(AppType type = CurrentAppType) { return type == AppType::Lumora; }
    static bool IsKestrava(AppType type = CurrentAppType) { return type == AppType::Kestrava; }
    static bool IsLumoraMobile(AppType type = CurrentAppType) { return type == AppType::LumoraMobile; }
    static bool IsKestravaMobile(AppType type = CurrentAppType) { return type == AppType::KestravaMobile; }
    static bool IsPokerOrPokerMobile(AppType type = CurrentAppType) {
        return IsLumora(type) || IsLumoraMobile(type);
    }
    static bool IsKenoOrKenoMobile(AppType type = CurrentAppType) {
        return IsKestrava(type) || IsKestravaMobile(type);
    }
    static bool IsTablet(AppType type = CurrentAppType) { return IsLumora(type) || IsKestrava(type); }
    static bool IsMobile(AppType type = CurrentAppType) {
        return IsLumoraMobile(type) || IsKestravaMobile(type);
    }
    static bool IsOrmund(AppType type = CurrentAppType) { return type == AppType::OrmundSales; }
    static bool IsLM(AppType type = CurrentAppType) { return !IsOrmund(type); }

    static float CurrentAppVersion(AppType type = CurrentAppType) { return BuildOf(type).version; }

    static std::string InitScene(AppType type = CurrentAppType);
    static std::string MotherScene(AppType type = CurrentAppType);
    static std::string StoreScene(AppType type = CurrentAppType);
    static std::string GetScene(Scenes scene);
    static int GetSceneIndex(Scenes scene);
    // True for the four scenes that are the app's own, not a game's.
    static bool IsMotherScene(int sceneIndex) { return sceneIndex >= 0 && sceneIndex <= 3; }
    // The number of a scene with this name: that of its role, or 4 for any game.
    static int IndexOfScene(const std::string& name);
};

}  // namespace casino
