// uses: support
// The largest keno tables at 1280 x 720. The goals: a table opens within 0.5 s, and draws a frame of a round
// within 4 ms.
#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/play/Driver.h"
#include "support/GamePlayer.h"
#include "support/Paths.h"

namespace {

struct Table {
    explicit Table(const char* scene) { driver.Open(scene); }
    void Frame() { engine.Frame(engine::Driver::frameLength); }

    engine::Engine engine{{.content = BuildPath("content")}};
    engine::Driver driver;
};

// Up to the table's first frame on the screen, with no picture or letter made before.
void OpenTwentyCards(benchmark::State& state) {
    for (auto _ : state) Table("CavrelleKeno").Frame();
}
BENCHMARK(OpenTwentyCards)->Unit(benchmark::kMillisecond);

// A round only ends when all its balls have landed, so the counter "rounds" shows that they do.
void DrawRounds(benchmark::State& state, const char* scene, int bet) {
    Table table(scene);
    const auto player = GamePlayer::ForOpenScene([&] { table.Frame(); });
    player->Prepare({.picks = 10, .bet = bet, .paytable = ""});
    for (auto _ : state) {
        if (player->IsAtRest()) {
            player->BeginRound();
            state.counters["rounds"] += 1;
        }
        table.Frame();
    }
}
BENCHMARK_CAPTURE(DrawRounds, TwentyCards, "CavrelleKeno", 1)
    ->Iterations(2'000)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(DrawRounds, Ambrevo, "AmbrevoKeno", 2)->Iterations(3'000)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(DrawRounds, TenBoardsWithEggs, "OBFaldorn_10", 2)
    ->Iterations(3'000)
    ->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
