// The whole app on a player's device, from its start-up scene on, with the operator's service beside it:
//
//     CasinoApp app;
//     app.SignIn(CasinoApp::gold);
//     app.Enter("HalbrekKeno");
//     app.driver.Tap("BetOne");
#pragma once

#include <map>
#include <memory>
#include <ostream>
#include <string>

#include "engine/Engine.h"
#include "engine/play/Driver.h"
#include "foundation/App.h"
#include "foundation/catalogue/Game.h"
#include "support/Paths.h"
#include "support/RunningService.h"
#include "support/TemporaryFolder.h"

class CasinoApp {
public:
    struct Options {
        casino::App::AppType app = casino::App::AppType::KestravaMobile;
        bool usesRedesignedLobby = false;
        bool hasNotch = false;
        bool bigWins = false;  // their panel would stand between a script and its next round
        // Otherwise the advertising network has nothing to show.
        bool adverts = false;
        // The cloud profile, the remote configuration and analytics.
        bool cloud = false;
        // They lie over the app's own content: a scene here takes the place of the real one.
        std::map<std::string, std::string> files;
        // What the content host hands out.
        std::filesystem::path bundles = BuildPath("bundles");
        int width = 0, height = 0;  // the build's own unless given
    };
    struct Member {
        const char *nickname, *email, *password;
        friend void PrintTo(const Member& member, std::ostream* out) { *out << member.nickname; }
    };
    static constexpr Member gold{"Greta", "gold@example.com", "play-gold"};
    static constexpr Member silver{"Silas", "silver@example.com", "play-silver"};
    static constexpr Member basic{"Bea", "basic@example.com", "play-basic"};
    static constexpr Member developer{"Devi", "dev@example.com", "play-dev"};

    // Both run as far as the first frame of the start-up scene.
    CasinoApp() : CasinoApp(Options()) {}
    explicit CasinoApp(const Options& options);
    ~CasinoApp();

    // The phone build that has this game scene or menu.
    static Options For(const std::string& scene);

    // What the device keeps is there again afterwards.
    void SwitchOff() { engine.reset(); }
    // As when the process dies: only what has reached the files by now is kept.
    void Kill();
    void SwitchOn();
    // One more file over the app's content.
    void Write(const std::string& path, const std::string& text) const;
    std::filesystem::path DataFolder() const { return home / "data"; }

    static bool IsInLobby();
    void AwaitLobby();
    void AwaitLoader();
    // Without the form, wherever the player is.
    void SignIn(const Member& member);
    // Without the lobby's buttons and its rules on who may play. Returns once it has opened, or failed to.
    void Load(casino::Game game);
    void GoHome();

    // The game whose table or menu the scene is; `Null` when no catalogue leads to it.
    static casino::Game GameOf(const std::string& scene);
    // From the lobby to a table or a family's menu: by the game's card, its download and its menu, inside the
    // shell. A scene that no catalogue leads to opens on its own, for practice, under an empty top bar.
    void Enter(const std::string& scene);
    // With the game's menu open: chooses the first game type, on the scene's number of hands.
    void ChooseInGameMenu(const std::string& scene);

    // Waits a moment, and throws when the screen has faults (engine/play/ScreenCheck.h). With SHOTS=FOLDER
    // its picture is kept there.
    void Look(const std::string& name);

private:
    std::unique_ptr<engine::Engine> StartEngine() const;
    void EnterUnlisted(const std::string& scene);

    Options options;
    TemporaryFolder home;

public:
    RunningService service;

private:
    std::unique_ptr<engine::Engine> engine;

public:
    engine::Driver driver;
};
