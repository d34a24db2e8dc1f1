// The app on a player's device, as far as the web client goes: no screen, an empty lobby, a game that plays
// by itself. Its time passes in frames only, also for time-outs and a slow service.
#pragma once

#include <filesystem>
#include <fstream>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/ComponentType.h"
#include "engine/core/World.h"
#include "engine/devices/DeviceLife.h"
#include "engine/play/Driver.h"
#include "engine/scene/Scenes.h"
#include "foundation/Settings.h"
#include "foundation/ports/Alerts.h"
#include "foundation/ports/SceneLoader.h"
#include "support/DataAtKill.h"
#include "support/Paths.h"
#include "support/RunningService.h"
#include "webclient/APIInterface.h"
#include "webclient/GameAPI.h"
#include "webclient/Persistence.h"
#include "webclient/RoundBook.h"
#include "webclient/RunningGame.h"
#include "webclient/UserAPI.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

class TestGame : public engine::Living, public RunningGame {
public:
    int credits = 0, roundsFinished = 0, wonSoFar = 0;
    bool isOffline = false;

    TestGame() { instance = this; }
    Game GetGame() const override { return Game::KenoClassic; }
    void SetTrackedCredits(int balance) override { credits = balance; }
    bool IsUsingOfflineCredits() const override { return isOffline; }
    bool IsPlaying() const override { return false; }
    int PayWinningsSoFar() override { return wonSoFar; }
    void ActivateOfflineCredits() override { isOffline = true; }
    void DeactivateOfflineCredits() override { isOffline = false; }
    void FinishServerConnectionState() override { ++roundsFinished; }
};

// Remembers what the player was told, and answers at once: with yes, unless told otherwise.
class TestAlerts : public engine::Living, public Alerts {
public:
    std::vector<std::string> texts;
    bool saysYes = true;

    TestAlerts() { instance = this; }
    void ShowAlert(const std::string& text, bool) override { texts.push_back(text); }
    void Ask(const std::string& text, const Options&, std::function<void()> onYes,
             std::function<void()> onNo) override {
        texts.push_back(text);
        if (const auto& answer = saysYes ? onYes : onNo) answer();
    }
    void OpenEmailConfirmation(const std::string& email) override { texts.push_back("Confirm " + email); }
    void OpenUpdateAppVersionAlert(const std::string& text, const std::string&, bool) override {
        texts.push_back(text);
    }
    void CloseAlert() override {}
    void ShowWait(const std::string&) override {}
    void Withdraw(const std::string&) override {}
};

class TestLoader : public engine::Living, public SceneLoader {
public:
    int timesInLobby = 0;

    TestLoader() { instance = this; }
    void LoadMotherScene(App::Scenes, std::function<void()>) override { ++timesInLobby; }
};

class Device {
public:
    explicit Device(const RunningService& service) : home(service.Data() / "device") {
        for (const std::string& scene :
             {std::string("Start"), App::MotherScene(), std::string("Game"), std::string("Overlay")}) {
            const auto folder = home / "content" / "core" / "scenes";
            std::filesystem::create_directories(folder);
            const auto file = folder / (scene + ".xml");
            if (!std::filesystem::exists(file)) std::ofstream(file) << "<scene/>";
        }
        std::filesystem::create_directories(home / "data");
        Settings::current = Settings::Read(SourcePath("settings.json"));
        Settings::current.service = service.Address();
        Start();
    }

    // The app is closed and opened again.
    void Restart() {
        engine = nullptr;
        Start();
    }
    // Its process dies, and it is opened again.
    void Kill() {
        {
            const DataAtKill left(home / "data");
            engine::DeviceLife::OnQuit.Clear();
            engine = nullptr;
        }
        Start();
    }

    void Frame() { driver->Frame(0.05); }
    void Run(double seconds) {
        for (const double end = engine::TheWorld().Now() + seconds; engine::TheWorld().Now() < end;) Frame();
    }
    bool Until(const std::function<bool()>& isSo, double seconds = 60) {
        for (const double end = engine::TheWorld().Now() + seconds; !isSo();) {
            if (engine::TheWorld().Now() > end) return false;
            Frame();
        }
        return true;
    }
    void Open(const std::string& scene, engine::SceneMode mode = engine::SceneMode::Replace) {
        engine::TheScenes().Load(scene, mode);
        Frame();
    }

    bool SignIn(const std::string& email, const std::string& password) {
        UserAPI::PostNewLogin(email, password);
        return Until([&] {
            return APIInterface::GetLoginCredentials().username == email &&
                   APIInterface::GetUser().lmid == Persistence::Login().lmid;
        });
    }
    bool OpenSession() {
        game.isOffline = false;
        GameAPI::PostSessionRequest(APIInterface::GetActiveGameId());
        return Until(APIInterface::IsSessionValid);
    }
    bool PlayRound(int win) {
        const int before = game.roundsFinished;
        RoundBook::Stake(0);
        RoundBook::Finish(win);
        return Until([&] { return game.roundsFinished > before; }, 15) && game.roundsFinished == before + 1;
    }

    const std::filesystem::path home;
    TestGame game;
    TestAlerts alerts;
    TestLoader loader;

private:
    void Start() {
        engine = std::make_unique<engine::Engine>(
            engine::EngineOptions{.content = home / "content",
                                  .dataFolder = home / "data",
                                  .storePassword = Settings::current.storePassword,
                                  .storeSalt = Settings::current.storeSalt});
        driver.emplace().allowsErrors = true;
        engine::Driver::SimulateWebTime();
        Open("Start");
        engine::TheWorld().Create("WebClient").Add<APIInterface>();
        Open(App::MotherScene());
    }

    std::unique_ptr<engine::Engine> engine;
    std::optional<engine::Driver> driver;
};

}  // namespace casino
