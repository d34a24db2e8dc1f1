// uses: support
// Frames of a running round at 1280 x 720, on ten boards and among Ambrevo's flying balls. The goal: 4 ms.
#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/content/Content.h"
#include "engine/play/Driver.h"
#include "support/GamePlayer.h"
#include "support/Paths.h"

namespace {

// A round only ends when all its balls have landed, so "rounds" says that they do.
void DrawRounds(benchmark::State& state, const char* scene) {
    engine::Engine engine({.content = BuildPath("content")});
    engine::TheContent().MountAllAtHome();
    engine::Driver driver;
    driver.Open(scene);
    const auto frame = [&] { engine.Frame(engine::Driver::frameLength); };
    const auto player = GamePlayer::ForOpenScene(frame);
    player->Prepare({.picks = 10, .bet = 2, .paytable = ""});
    for (auto _ : state) {
        if (player->IsAtRest()) {
            player->BeginRound();
            state.counters["rounds"] += 1;
        }
        frame();
    }
}
BENCHMARK_CAPTURE(DrawRounds, Ambrevo, "AmbrevoKeno")->Iterations(3'000)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(DrawRounds, TenBoardsWithEggs, "OBFaldorn_10")
    ->Iterations(3'000)
    ->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
