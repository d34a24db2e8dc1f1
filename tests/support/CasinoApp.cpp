#include "support/CasinoApp.h"

#include <fmt/ranges.h>

#include "engine/content/Content.h"
#include "engine/core/World.h"
#include "engine/devices/DeviceAdverts.h"
#include "engine/devices/DeviceClock.h"
#include "engine/devices/DeviceGallery.h"
#include "engine/devices/DeviceLife.h"
#include "engine/devices/DeviceScreen.h"
#include "engine/draw/Window.h"
#include "engine/play/ScreenCheck.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollView.h"
#include "foundation/Settings.h"
#include "foundation/bundles/SpriteAtlasLoader.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "foundation/catalogue/PlayMode.h"
#include "foundation/messages/Messenger.h"
#include "poker/framework/menu/GameSelectMenu.h"
#include "services/loading/Loader.h"
#include "support/DataAtKill.h"
#include "support/GameScene.h"
#include "webclient/APIInterface.h"
#include "webclient/CreditsInPlay.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

using namespace casino;
namespace fs = std::filesystem;

CasinoApp::CasinoApp(const Options& options)
    : options(options), service(options.bundles), engine([&] {
          // If the clock ran on from test to test, a full hour would strike in any of them, and an open lobby
          // asks for its news then.
          engine::DeviceClock::EndSimulation();
          fs::create_directories(home / "content/test");
          fs::create_directory_symlink(BuildPath("content/core"), home / "content/core");
          if (!options.bigWins) Write("prefabs/ingame/big-win.xml", "<prefab><object/></prefab>");
          for (const auto& [path, text] : options.files) Write(path, text);
          return StartEngine();
      }()) {
    driver.Open(App::InitScene());
}

CasinoApp::~CasinoApp() {
    SwitchOff();
    App::CurrentAppType = Options().app;
    App::UsesRedesignedLobby = false;
}

CasinoApp::Options CasinoApp::For(const std::string& scene) {
    const auto found = std::ranges::find(GameScene::All(), scene, &GameScene::name);
    const bool isPoker = found != GameScene::All().end() && found->kind == "poker";
    return {.app = isPoker ? App::AppType::LumoraMobile : App::AppType::KestravaMobile};
}

std::unique_ptr<engine::Engine> CasinoApp::StartEngine() const {
    App::CurrentAppType = options.app;
    App::UsesRedesignedLobby = options.usesRedesignedLobby;
    Settings::current = Settings::Read(SourcePath("settings.json"));
    Settings::current.service = Settings::current.content = service.Address();
    Settings::current.development = false;  // an engineer may have switched it on in the file
    // The chat runs in real time, so no run with it could be repeated exactly. Only a ChatApp has it.
    Settings::current.chat = "";
    if (!options.cloud)
        Settings::current.cloudStore = Settings::current.remoteConfig = Settings::current.analytics = "";
    engine::ScreenShape::narrowest =
        App::IsMobile() ? engine::ScreenShape::phone : engine::ScreenShape::tablet;
    auto started = std::make_unique<engine::Engine>(
        engine::EngineOptions{.content = home / "content",
                              .dataFolder = DataFolder(),
                              .storePassword = Settings::current.storePassword,
                              .storeSalt = Settings::current.storeSalt,
                              .width = options.width ? options.width : App::BuildOf().width,
                              .height = options.height ? options.height : App::BuildOf().height});
    engine::TheScreen().hasNotch = options.hasNotch;
    // Keeps the monkey (a random player) out of the pictures of whoever runs the tests.
    engine::DeviceGallery::root = home / "Pictures";
    engine::TheContent().Mount("test");
    engine::Driver::SimulateWebTime();
    if (!options.adverts) engine::TheAdvertSupply() = engine::AdvertSupply::Nothing;
    return started;
}

void CasinoApp::Kill() {
    const DataAtKill left(DataFolder());
    engine::DeviceLife::OnQuit.Clear();
    SwitchOff();
}

void CasinoApp::SwitchOn() {
    engine = StartEngine();
    driver = engine::Driver();
    driver.Open(App::InitScene());
}

void CasinoApp::Write(const std::string& path, const std::string& text) const {
    home.Write("content/test/" + path, text);
}

bool CasinoApp::IsInLobby() {
    return engine::TheScenes().Active() == App::MotherScene() && !Loader::IsLoading();
}

void CasinoApp::AwaitLobby() { driver.Until(IsInLobby, "the lobby"); }

void CasinoApp::AwaitLoader() {
    driver.Until([] { return !Loader::IsLoading(); }, "the end of the load");
}

void CasinoApp::SignIn(const Member& member) {
    driver.Until(Connection::IsConnected, "the service");
    UserAPI::PostNewLogin(member.email, member.password);
    driver.Until(
        [&] {
            return APIInterface::GetLoginCredentials().username == member.email &&
                   !APIInterface::GetUser().IsAnon();
        },
        "the sign-in");
}

void CasinoApp::Load(Game game) {
    Loader::LoadGame(game);
    AwaitLoader();
}

void CasinoApp::GoHome() {
    APIInterface::LoadMother();
    AwaitLobby();
}

Game CasinoApp::GameOf(const std::string& scene) {
    return GameManagementInterface::GetGameFromScenePrefix(scene.substr(0, scene.find('_')));
}

void CasinoApp::Enter(const std::string& scene) {
    AwaitLobby();
    const Game game = GameOf(scene);
    if (game == Game::Null) return EnterUnlisted(scene);

    // A member's lobby opens with the games.
    const std::string list = options.usesRedesignedLobby ? "AllGamesPanel" : "GamesPanel";
    if (!driver.Find(list).IsActive()) {
        driver.Until("GamesBtn", engine::Is::Alive);
        driver.Tap("GamesBtn");
    }
    driver.Frame();
    const std::string card = list + "/" + GameManagementInterface::GetFormattedGameName(game);
    driver.Get<engine::ScrollView>(options.usesRedesignedLobby ? list : list + "/ScrollView")
        .ScrollTo(driver.Find(card), true);
    driver.Until(card, engine::Is::Alive);
    driver.Tap(card);
    const auto arriveAt = [&](const std::string& wanted) {
        driver.Until([] { return Loader::IsLoading(); }, "the loading of " + wanted);
        AwaitLoader();
        if (engine::TheScenes().Active() != wanted) throw engine::DriverFailure(wanted + " did not open");
    };
    const std::string first = GameManagementInterface::GetRootSceneName(game);
    arriveAt(first);
    if (!App::IsKenoOrKenoMobile()) {
        ChooseInGameMenu(scene);
    } else if (scene != first) {
        Loader::LoadGameFamily(scene);
        arriveAt(scene);
    }
    // The loading screen fades, and the session opens.
    driver.Wait(1);
}

void CasinoApp::ChooseInGameMenu(const std::string& scene) {
    const std::string hands = scene.substr(scene.find('_') + 1);
    driver.Until("Tab" + hands, engine::Is::Alive);
    driver.Tap("Tab" + hands);
    driver.Frame();
    driver.Tap("Page" + hands + "/" + driver.Find("Page" + hands).Children().front()->name);
    driver.Until(
        [&] {
            return engine::TheScenes().Active() == scene && !Loader::IsLoading() &&
                   !poker::GameSelectMenu::instance->IsOpen();
        },
        "the table of " + scene);
}

void CasinoApp::EnterUnlisted(const std::string& scene) {
    for (const fs::path& bundle : fs::directory_iterator(BuildPath("content")))
        if (const fs::path link = home / "content" / bundle.filename(); !fs::exists(link))
            fs::create_directory_symlink(bundle, link);
    engine::TheContent().MountAllAtHome();
    driver.Open(scene);

    constexpr float barHeight = 58;
    engine::SceneObject& bar = engine::TheScenes().CreateInActive("TopBar");
    bar.SetSize({engine::TheWorld().screenSize.x, barHeight});
    bar.layer = engine::overlayLayer + 1;
    bar.blocksTouches = true;
    bar.Add<engine::Picture>().SetName("ui/bar-top");
    PlayMode::Current() = GameMode::Training;
    CreditsInPlay::Follow();
    PublicMessenger::Broadcast<PublicMessengerMessageType::TrainingModeSet>(true);
    driver.Wait(1);
    SpriteAtlasLoader::PrepareScene();
}

void CasinoApp::Look(const std::string& name) {
    driver.Wait(0.5);
    const std::vector<std::string> faults = engine::CheckScreen(driver);
    if (const char* folder = std::getenv("SHOTS")) {
        for (int drawing = 0; drawing < 4; ++drawing) engine::TheEngine().Draw();
        engine::Driver::Shot(fmt::format("{}/{}-{}.png", folder, App::BuildOf().option, name));
    }
    if (!faults.empty()) throw engine::DriverFailure(fmt::format("{}: {}", name, fmt::join(faults, "\n")));
}
