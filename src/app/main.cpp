// The casino: starts the engine and opens the first scene.
#include "app/CommandLine.h"
#include "engine/Engine.h"
#include "engine/content/Content.h"
#include "engine/devices/DeviceCrashes.h"
#include "engine/devices/DeviceScreen.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/Window.h"
#include "engine/net/Http.h"
#include "engine/net/WebAddress.h"
#include "engine/play/Driver.h"
#include "engine/play/ScriptPlayer.h"
#include "engine/scene/Scenes.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Input.h"
#include "foundation/App.h"
#include "foundation/Settings.h"
#include "foundation/StoredKeys.h"
#include "ingame/PracticeGame.h"
#include "keno/core/AudioSourcePool.h"
#include "keno/core/KenoGameStateManager.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "services/startup/VersionText.h"
#include "webclient/APIInterface.h"

namespace {

void ShowIcon() {
    constexpr int size = 128;
    const auto icon = engine::ThePictures().Get(fmt::format("brand/{}/icon", casino::App::BuildOf().brand));
    engine::TheWindow().SetIcon(*engine::ThePictures().Pixels(
        icon, {.width = size, .height = size, .restingWidth = size, .restingHeight = size, .pixelScale = 1}));
}

// As loud as the player last wanted it, from the lobby on.
void RestoreVolume() {
    using PokerSounds = casino::poker::AudioManagerBehaviour;
    const auto level = [](int usual) {
        return engine::ThePreferences().GetInt(casino::StoredKeys::volume, usual);
    };
    if (casino::App::IsKenoOrKenoMobile())
        casino::keno::KenoGameStateManager::SetVolume(level(casino::keno::AudioSourcePool::loudest));
    else
        PokerSounds::SetVolume(level(PokerSounds::usualVolume));
}

int Run(const casino::CommandLine& options) {
    casino::App::CurrentAppType = options.app;
    casino::App::UsesRedesignedLobby = options.usesRedesignedLobby;
    casino::Settings::current = casino::Settings::Read(options.settings);
    engine::Http::userAgent =
        fmt::format("{}/{:.2f}", casino::App::BuildOf().bundleDirectory, casino::App::CurrentAppVersion());
    // A script knows in advance what chance will decide, so it must stay away from the operator's real book.
    if (!options.script.empty() && !engine::WebAddress(casino::Settings::current.service).IsThisMachine())
        throw std::runtime_error("a script plays only against a service on this machine");
    const std::filesystem::path content = casino::CommandLine::Home() / "content";
    engine::ScreenShape::narrowest =
        casino::App::IsMobile() ? engine::ScreenShape::phone : engine::ScreenShape::tablet;
    engine::Engine engine({.title = casino::App::BuildOf().title,
                           .content = content,
                           .dataFolder = options.data,
                           .hasFolderForEachCopy = options.hasFolderForEachCopy,
                           .storePassword = casino::Settings::current.storePassword,
                           .storeSalt = casino::Settings::current.storeSalt,
                           .isVisible = options.script.empty(),
                           .width = options.width,
                           .height = options.height,
                           .isUpright = options.usesRedesignedLobby && options.scene.empty(),
                           .fitsDesktop = !options.isSizeGiven});
    if (options.simulatesTime) engine::Driver::SimulateWebTime();
    engine::DeviceCrashes::Watch(casino::VersionText::Label());
    ShowIcon();
    engine::TheScreen().hasNotch = options.hasNotch;
    engine::TheInput().OnSpareKey.Add([](const std::string& key) {
        if (key == "F6") engine::TheScreen().TurnOver();
    });
    RestoreVolume();
    if (!options.link.empty()) casino::APIInterface::StoreLaunchAddress(options.link);
    engine::TheScenes().OnLoaded.Add(
        [](const std::string&, engine::SceneMode) { casino::PracticeGame::JoinLoneGame(); });
    std::string scene = options.scene;
    if (scene.empty()) scene = casino::App::InitScene();
    if (!engine::TheContent().Exists("scenes/" + scene + ".xml")) engine::TheContent().MountAllAtHome();
    if (!options.script.empty()) return engine::PlayScript(options.script, options.seed, scene);

    // Reloading is for those who work on a scene. A player's hand would be played to its end unseen.
    if (!options.scene.empty() || casino::Settings::current.development)
        engine::TheInput().OnSpareKey.Add([&](const std::string& key) {
            if (key == "F5") engine.Reload();
        });
    const engine::SceneLoad load = engine::TheScenes().Load(scene);
    engine.Frame(0, false);          // the first picture shows the scene already
    if (load.HasFailed()) return 1;  // the log has said why
    engine.Run();
    return 0;
}

}  // namespace

int main(int count, char** words) try {
    const auto options = casino::CommandLine::Read(count, words);
    if (const int* code = std::get_if<int>(&options)) return *code;
    return Run(std::get<casino::CommandLine>(options));
} catch (const std::exception& error) {
    engine::DeviceCrashes::Leave(error);
    fmt::print(stderr, "casino: {}\n", error.what());
    return 1;
}
