// uses: support
// The largest keno table, Cavrelle with its twenty cards. The goals: it opens within 0.5 s, and draws a frame
// of a round at 1280 x 720 within 4 ms.
#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/content/Content.h"
#include "engine/play/Driver.h"
#include "support/GamePlayer.h"
#include "support/Paths.h"

namespace {

constexpr double frame = 1 / 60.0;

struct App {
    App() : engine({.content = BuildPath("content")}) { engine::TheContent().MountAllAtHome(); }

    engine::Engine engine;
    engine::Driver driver;
};

// With no picture or letter made yet, up to its first frame on the screen.
void OpenTwentyCards(benchmark::State& state) {
    for (auto _ : state) {
        App app;
        app.driver.Open("CavrelleKeno");
        app.engine.Frame(frame);
    }
}
BENCHMARK(OpenTwentyCards)->Unit(benchmark::kMillisecond);

void DrawTwentyCards(benchmark::State& state) {
    App app;
    app.driver.Open("CavrelleKeno");
    const auto player = GamePlayer::ForOpenScene([&] { app.engine.Frame(frame); });
    player->Prepare({.picks = 10, .bet = 1, .paytable = ""});
    for (auto _ : state) {
        if (player->IsAtRest()) player->BeginRound();
        app.engine.Frame(frame);
    }
}
BENCHMARK(DrawTwentyCards)->Iterations(2'000)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
