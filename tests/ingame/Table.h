// A player at a phone: the app without its lobby, and the operator's service beside it.
//
//     Table table;
//     table.SignIn("gold@example.com", "play-gold");
//     table.Enter();
//     table.PlayRound();
#pragma once

#include "engine/Log.h"
#include "engine/core/World.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Label.h"
#include "foundation/Settings.h"
#include "ingame/InGameUIManager.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"
#include "service/RunningService.h"
#include "services/loading/Loader.h"
#include "support/Paths.h"
#include "support/SmallApp.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

class Table {
public:
    explicit Table(int width = 1280, int height = 720)
        : app(Scenes(),

              width, height) {
        Settings::current = Settings::Read(SourcePath("settings.json"));
        Settings::current.service = Settings::current.content = service.Address();
        app.driver.Open("Start");
        app.driver.Until(Connection::IsConnected, "the service");
        GoHome();
    }

    void SignIn(const std::string& email, const std::string& password) {
        UserAPI::PostNewLogin(email, password);
        app.driver.Until(
            [&] {
                return APIInterface::GetLoginCredentials().username == email &&
                       !APIInterface::GetUser().IsAnon();
            },
            "the sign-in");
    }
    void Enter(Game game = Game::KenoClassic) {
        Loader::LoadGame(game);
        WaitForLoader();
    }
    void GoHome() {
        APIInterface::LoadMother();
        WaitForLoader();
    }
    void WaitForLoader() {
        app.driver.Until([] { return !Loader::IsLoading(); }, "the loader");
    }

    // Six spots by chance, one credit.
    void PlayRound() {
        BeginRound();
        FinishRound();
    }
    void BeginRound() {
        app.driver.Tap("BetOne");
        if (!keno::KenoGame::instance->CanStart()) app.driver.Tap("QuickPick");
        app.driver.Until("Start", engine::Is::Alive);
        app.driver.Tap("Start");
    }
    void FinishRound() {
        app.driver.Until([] { return keno::KenoGameStateManager::IsPicking(); }, "the end of the round");
    }

    // What the player reads, as a number.
    static int Number(const engine::Target& label) {
        std::string text = engine::Driver::Text(label);
        std::erase_if(text, [](char letter) { return letter != '-' && !std::isdigit(letter); });
        return text.empty() ? 0 : std::stoi(text);
    }

    RunningService service;
    SmallApp app;

private:
    static std::map<std::string, std::string> Scenes() {
        return {{"scenes/Start.xml", R"(<scene>
                    <use prefab="app/services"/><use prefab="app/loader"/><use prefab="app/web-client"/>
                    <use prefab="app/alert"/>
                </scene>)"},
                {"scenes/" + App::MotherScene() + ".xml", R"(<scene><object name="Lobby"/></scene>)"}};
    }
};

}  // namespace casino
