// uses: support
// How long the screen stands still for a player who leaves just after START or DEAL, at the full bet. The
// goals: under 100 ms for an ordinary round, and under a second for 120 free games on ten boards.
#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/play/Driver.h"
#include "keno/features/FreeGames.h"
#include "support/GamePlayer.h"
#include "support/Paths.h"
#include "webclient/RoundBook.h"

namespace {

void Leave(benchmark::State& state, const char* scene, bool hasFreeGames) {
    engine::Engine engine{{.content = BuildPath("content")}};
    engine::Driver driver;
    for (auto _ : state) {
        state.PauseTiming();
        driver.Open(scene);
        const auto player = GamePlayer::ForOpenScene([&] { driver.Frame(); });
        player->Prepare({.picks = 0, .bet = GamePlayer::Stake::max, .paytable = ""});
        if (hasFreeGames) player->ForceFeature();
        player->BeginRound();
        state.ResumeTiming();
        casino::RoundBook::PlayToEnd();
        if (hasFreeGames && casino::keno::FreeGames::instance->RoundsCompleted() < 120)
            state.SkipWithError("the free games were not played");
    }
}
BENCHMARK_CAPTURE(Leave, TwentyCards, "CavrelleKeno", false)->Iterations(5)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Leave, TenBoards, "OBFaldorn_10", false)->Iterations(5)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Leave, HundredHands, "PSL100_100H", false)->Iterations(5)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Leave, FreeGames120, "OBHalvessa_10", true)->Iterations(3)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
