// A player at a phone: the app with an empty lobby, and the operator's service beside it.
//
//     Table table;
//     table.SignIn(CasinoApp::gold);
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
#include "services/loading/Loader.h"
#include "support/CasinoApp.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

class Table {
public:
    explicit Table(int width = 1280, int height = 720, App::AppType build = App::AppType::KestravaMobile)
        : app({.app = build,
               .files = {{"scenes/" + App::MotherScene(build) + ".xml",
                          R"(<scene><object name="Lobby"/></scene>)"}},
               .width = width,
               .height = height}) {
        app.AwaitLobby();
        app.driver.Until(Connection::IsConnected, "the service");
    }

    void SignIn(const CasinoApp::Member& member) { app.SignIn(member); }
    void Enter(Game game = Game::KenoClassic) { app.Load(game); }
    void GoHome() { app.GoHome(); }
    void WaitForLoader() { app.AwaitLoader(); }

    // Six random spots, one credit.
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

    CasinoApp app;
    RunningService& service = app.service;
};

}  // namespace casino
