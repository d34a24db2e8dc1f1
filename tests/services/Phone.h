// A player's phone with the whole start of the app on it, and the operator's service somewhere else. The
// lobby and the games are empty rooms; one game is built in, another comes in a bundle.
#pragma once

#include "engine/content/BundlePacker.h"
#include "engine/core/World.h"
#include "engine/scene/Scenes.h"
#include "foundation/Settings.h"
#include "service/RunningService.h"
#include "services/loading/Loader.h"
#include "support/Paths.h"
#include "support/SmallApp.h"
#include "webclient/Device.h"

namespace casino {

// A lobby takes a while to list its games.
class TestLobby : public engine::Component {
public:
    static inline double setUpTime = 0.1;

protected:
    void OnWake() override {
        Loader::BeginSetUp(*this);
        After(setUpTime, [this] { Loader::EndSetUp(*this); });
    }
};
REGISTER_COMPONENT(TestLobby);

class Phone {
public:
    Phone() {
        Write("source/halbrekkeno/scenes/HalbrekKeno.xml",
              R"(<scene><object name="Board"><Picture name="halbrek/board"/></object></scene>)");
        Write("source/halbrekkeno/pictures/halbrek/board.svg",
              R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>)");
        Write("source/halbrekkeno/bundle.json", R"({"needs": ["common"]})");
        // Large enough to be caught on its way.
        std::string noise(400'000, '\0');
        std::mt19937 random;
        for (char& byte : noise) byte = static_cast<char>(random());
        Write("source/common/sounds/noise.bin", noise);
        Write("source/common/texts/pays.txt", "3 for 1");
        Publish();

        const auto content = home / "content";
        std::filesystem::create_directories(content);
        std::filesystem::create_directory_symlink(SourcePath("content/core"), content / "core");
        Write("content/test/scenes/" + App::InitScene() + ".xml",
              R"(<scene><use prefab="app/services"/><use prefab="app/loader"/><use prefab="app/web-client"/>
                 <object name="StartUp"><LoadSceneManager/></object></scene>)");
        Write("content/test/scenes/" + App::MotherScene() + ".xml",
              R"(<scene><object name="Lobby"><TestLobby/></object></scene>)");
        Write("content/test/scenes/ADDITIVE_SETTINGS.xml", R"(<scene><object name="Settings"/></scene>)");
        Write("content/test/scenes/ClassicKeno.xml", R"(<scene><object name="Table"/></scene>)");
        Write(
            "content/test/scenes/ADDITIVE_KXMUI.xml",
            R"(<scene><object name="GameUI" stretch="0"><UIManagerState uiContainerObject="Bars"/><object name="Bars" stretch="0"/></object></scene>)");

        Settings::current = Settings::Read(SourcePath("settings.json"));
        Settings::current.service = Settings::current.content = service.Address();
        TestLobby::setUpTime = 0.1;
        SwitchOn();
    }

    // What the content host offers from now on.
    void Publish() { engine::PackBundles(home / "source", home / "bundles"); }
    void Write(const std::string& path, const std::string& text) const {
        std::filesystem::create_directories((home / path).parent_path());
        std::ofstream(home / path, std::ios::binary) << text;
    }

    void SwitchOff() { driver.reset(), engine.reset(); }
    // As far as the first frame.
    void SwitchOn() {
        engine = std::make_unique<engine::Engine>(
            engine::EngineOptions{.content = home / "content",
                                  .dataFolder = home / "data",
                                  .storePassword = Settings::current.storePassword,
                                  .storeSalt = Settings::current.storeSalt});
        engine::TheContent().Mount("test");
        driver.emplace();
        driver->Open(App::InitScene());
    }

    static const std::string& Scene() { return engine::TheScenes().Active(); }
    static bool IsInLobby() { return Scene() == App::MotherScene() && !Loader::IsLoading(); }
    void AwaitLobby() { driver->Until(IsInLobby, "the lobby"); }
    // Until it has opened, or failed to.
    void Load(Game game) {
        Loader::LoadGame(game);
        driver->Until([] { return !Loader::IsLoading(); }, "the end of the load");
    }

    // Its bundles folder stands before the service does.
    std::filesystem::path home = [] {
        std::string name = std::filesystem::temp_directory_path() / "phone-XXXXXX";
        if (!mkdtemp(name.data())) throw std::runtime_error("no folder for the phone");
        return name;
    }();
    RunningService service{home / "bundles"};
    TestAlerts alerts;

private:
    std::unique_ptr<engine::Engine> engine;

public:
    std::optional<engine::Driver> driver;

    ~Phone() {
        SwitchOff();
        std::filesystem::remove_all(home);
    }
};

}  // namespace casino
