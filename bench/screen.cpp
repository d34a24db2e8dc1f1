// uses: support
// What the whole app costs at 1920 x 1080, in the processor's time.
#include <fstream>
#include <set>

#include <benchmark/benchmark.h>
#include <unistd.h>

#include "engine/Log.h"
#include "engine/core/World.h"
#include "ingame/GamePanels.h"
#include "lobby/games/AppConfig.h"
#include "services/loading/Loader.h"
#include "support/CasinoApp.h"
#include "support/GameScene.h"
#include "support/ProcessorTime.h"

namespace {

double ResidentMegabytes() {
    long pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return static_cast<double>(resident * sysconf(_SC_PAGESIZE)) / (1 << 20);
}

const CasinoApp::Options kenoPhone, pokerPhone{.app = casino::App::AppType::LumoraMobile},
    pokerUpright{.app = casino::App::AppType::LumoraMobile, .usesRedesignedLobby = true},
    pokerTablet{.app = casino::App::AppType::Lumora}, partner{.app = casino::App::AppType::OrmundSales};

// A tablet's screen is as high, but narrower.
CasinoApp::Options AtFullHd(CasinoApp::Options options) {
    options.bigWins = true;
    options.width = options.app == pokerTablet.app || options.app == partner.app ? 1440 : 1920;
    options.height = 1080;
    return options;
}

struct FullHdApp : CasinoApp {
    explicit FullHdApp(Options options = {}) : CasinoApp(AtFullHd(std::move(options))) {
        engine::log::SetPrintedLevel(engine::log::Level::Error);
        driver.drawsAll = true;
        AwaitLobby();
    }
};

// Sixty frames a second while the window is seen, ten while it is minimised.
void TableAtRest(benchmark::State& state, bool isSeen) {
    FullHdApp app;
    app.Enter("ClassicKeno");
    app.driver.Wait(1);
    const double frameLength = isSeen ? 1 / 60.0 : 0.1, start = ProcessorTime();
    for (auto _ : state) engine::TheEngine().Frame(frameLength, isSeen);
    state.counters["percent_of_core"] =
        (ProcessorTime() - start) / 10 / (frameLength * static_cast<double>(state.iterations()));
}
BENCHMARK_CAPTURE(TableAtRest, Seen, true)->Iterations(1200);
BENCHMARK_CAPTURE(TableAtRest, Minimised, false)->Iterations(1200);

// How long each frame takes from now on. Those behind the loading screen do not count.
class FrameTimes {
public:
    FrameTimes() {
        engine::TheWorld().Delay(nullptr, 0, engine::Driver::frameLength, [this] {
            const double now = ProcessorTime();
            const bool isLoading = casino::Loader::IsLoading();
            if (!wasLoading && !isLoading) frames.push_back(now - last);
            last = now;
            wasLoading = isLoading;
        });
    }
    // The goal: p99_ms at most 12.
    void Report(benchmark::State& state) {
        std::ranges::sort(frames);
        state.counters["p99_ms"] = frames[frames.size() * 99 / 100];
        state.counters["slowest_ms"] = frames.back();
    }

private:
    std::vector<double> frames;
    double last = ProcessorTime();
    bool wasLoading = true;
};

void Press(engine::Driver& driver, const char* button) {
    driver.Until(button, engine::Is::Alive);
    driver.Tap(button);
    driver.Wait(0.5);
}

// Through the sign-in form, down the whole list of games, and through a game's card and help to a round.
void FromLobbyThroughDialogsToARound(benchmark::State& state, const CasinoApp::Options& options) {
    FullHdApp app(options);
    const bool isKeno = casino::App::IsKenoOrKenoMobile();
    FrameTimes times;
    const auto press = [&](const char* button) { Press(app.driver, button); };
    for (auto _ : state) {
        press(options.usesRedesignedLobby ? "LogInBtn" : "LoginBtn");
        if (!options.usesRedesignedLobby) press("LoginEmailBtn");
        app.driver.Key("Escape");
        app.driver.Wait(0.5);
        app.SignIn(CasinoApp::gold);
        app.driver.Wait(1);
        for (int swipe = 0; swipe < 3; ++swipe) {
            app.driver.Drag(options.usesRedesignedLobby ? "AllGamesPanel" : "GamesPanel/ScrollView",
                            {0, -250});
            app.driver.Wait(1);
        }
        app.driver.Wait(1);
        app.Enter(isKeno ? "ClassicKeno" : "WendaroDraw_5H");
        for (const char* button : isKeno
                                      ? std::vector{"Info", "CloseButton", "BetOne", "QuickPick", "Start"}
                                      : std::vector{"PlayBar/Help", "CloseButton", "BetMax", "PlayBar/Draw"})
            press(button);
        app.driver.Until("BetOne", engine::Is::Alive);
    }
    times.Report(state);
}
BENCHMARK_CAPTURE(FromLobbyThroughDialogsToARound, Keno, kenoPhone)->Iterations(1);
BENCHMARK_CAPTURE(FromLobbyThroughDialogsToARound, Poker, pokerPhone)->Iterations(1);
BENCHMARK_CAPTURE(FromLobbyThroughDialogsToARound, PokerUpright, pokerUpright)->Iterations(1);
BENCHMARK_CAPTURE(FromLobbyThroughDialogsToARound, PokerTablet, pokerTablet)->Iterations(1);

// Steps through its strips and scrolls its page, then opens its side panel, its forms and the question before
// signing out.
void PartnersLobby(benchmark::State& state) {
    FullHdApp app(partner);
    FrameTimes times;
    for (auto _ : state) {
        for (const char* strip : {"Newest/ButtonRight", "ProvenWinners/ButtonRight"})
            for (int step = 0; step < 4; ++step) Press(app.driver, strip);
        for (int swipe = 0; swipe < 4; ++swipe) {
            app.driver.Drag("Strips", {0, -400});
            app.driver.Wait(1);
        }
        for (const char* button :
             {"MenuBtn", "CloseSidebar", "LogoutBtn", "ConfirmBtn", "LoginBtn", "CancelLoginBtn", "LogoutBtn",
              "ConfirmBtn", "RegisterBtn", "CancelRegistrationBtn"})
            Press(app.driver, button);
    }
    times.Report(state);
}
BENCHMARK(PartnersLobby)->Iterations(1);

// From each game's card by way of its download and its menu to its table, and home again, in a window of the
// build's own size and in a large one. The goal: most_mb under 200. That counts the whole process, so run one
// at a time.
void VisitEveryGame(benchmark::State& state, const CasinoApp::Options& options) {
    CasinoApp app(options);
    engine::log::SetPrintedLevel(engine::log::Level::Error);
    app.driver.drawsAll = true;
    app.AwaitLobby();
    app.SignIn(CasinoApp::gold);
    std::set<casino::Game> visited;
    double most = 0;
    for (auto _ : state)
        for (const GameScene& scene : GameScene::All()) {
            const casino::Game game = CasinoApp::GameOf(scene.name);
            if (!casino::AppConfig::FindGame(game) || !visited.insert(game).second) continue;
            app.Enter(scene.name);
            most = std::max(most, ResidentMegabytes());
            app.GoHome();
        }
    state.counters["games"] = static_cast<double>(visited.size());
    state.counters["most_mb"] = most;
    state.counters["last_mb"] = ResidentMegabytes();
}
BENCHMARK_CAPTURE(VisitEveryGame, Poker, pokerPhone)->Iterations(1);
BENCHMARK_CAPTURE(VisitEveryGame, PokerTablet, pokerTablet)->Iterations(1);
BENCHMARK_CAPTURE(VisitEveryGame, PokerFullHd, AtFullHd(pokerPhone))->Iterations(1);

// The first frame takes the photograph, stores it and sends it off; the others celebrate.
void BigWin(benchmark::State& state) {
    FullHdApp app;
    app.SignIn(CasinoApp::gold);
    app.Enter("ClassicKeno");
    app.driver.Wait(1);
    double capture = 0, celebration = 0;
    for (auto _ : state) {
        casino::BigWinPanel::instance->OnBigWinAwarded({.winnings = 5000});
        for (int frame = 0; frame < 180; ++frame) {
            const double start = ProcessorTime();
            app.driver.Frame();
            double& slowest = frame == 0 ? capture : celebration;
            slowest = std::max(slowest, ProcessorTime() - start);
        }
        app.driver.Tap("BigHitPanel/CancelButton");
        app.driver.Wait(0.5);
    }
    state.counters["capture_ms"] = capture;
    state.counters["slowest_other_ms"] = celebration;
}
BENCHMARK(BigWin)->Iterations(3);

}  // namespace

BENCHMARK_MAIN();
