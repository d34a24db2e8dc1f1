// uses: support
// What the whole app costs at 1920 x 1080, in the processor's time.
#include <benchmark/benchmark.h>

#include "engine/Log.h"
#include "engine/core/World.h"
#include "ingame/GamePanels.h"
#include "services/loading/Loader.h"
#include "support/CasinoApp.h"

namespace {

double ThreadMilliseconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

struct FullHdApp : CasinoApp {
    FullHdApp() : CasinoApp({.bigWins = true, .width = 1920, .height = 1080}) {
        engine::log::SetPrintedLevel(engine::log::Level::Error);
        driver.drawsAll = true;
        AwaitLobby();
    }
};

// Sixty frames a second when it is seen, ten when the window is minimised.
void TableAtRest(benchmark::State& state, bool isSeen) {
    FullHdApp app;
    app.Enter("ClassicKeno");
    app.driver.Wait(1);
    const double frameLength = isSeen ? 1 / 60.0 : 0.1, start = ThreadMilliseconds();
    for (auto _ : state) engine::TheEngine().Frame(frameLength, isSeen);
    state.counters["percent_of_core"] =
        (ThreadMilliseconds() - start) / 10 / (frameLength * static_cast<double>(state.iterations()));
}
BENCHMARK_CAPTURE(TableAtRest, Seen, true)->Iterations(1200);
BENCHMARK_CAPTURE(TableAtRest, Minimised, false)->Iterations(1200);

void FromLobbyThroughDialogsToARound(benchmark::State& state) {
    FullHdApp app;
    std::vector<double> frames;
    double last = ThreadMilliseconds();
    bool wasLoading = true;
    engine::TheWorld().Delay(nullptr, 0, engine::Driver::frameLength, [&] {
        const double now = ThreadMilliseconds();
        const bool isLoading = casino::Loader::IsLoading();
        if (!wasLoading && !isLoading) frames.push_back(now - last);
        last = now;
        wasLoading = isLoading;
    });
    const auto press = [&](const char* button) {
        app.driver.Until(button, engine::Is::Alive);
        app.driver.Tap(button);
        app.driver.Wait(0.5);
    };
    for (auto _ : state) {
        press("LoginBtn");
        press("LoginEmailBtn");
        app.driver.Key("Escape");
        app.driver.Wait(0.5);
        app.SignIn(CasinoApp::gold);
        app.Enter("ClassicKeno");
        for (const char* button : {"Info", "CloseButton", "BetOne", "QuickPick", "Start"}) press(button);
        app.driver.Until("BetOne", engine::Is::Alive);
    }
    std::ranges::sort(frames);
    state.counters["p99_ms"] = frames[frames.size() * 99 / 100];
    state.counters["slowest_ms"] = frames.back();
}
BENCHMARK(FromLobbyThroughDialogsToARound)->Iterations(1);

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
            const double start = ThreadMilliseconds();
            app.driver.Frame();
            double& slowest = frame == 0 ? capture : celebration;
            slowest = std::max(slowest, ThreadMilliseconds() - start);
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
