// uses: support
// Frames of a game with a hundred hands at 1280 x 720. The goal: 8 ms for the frame in which they all draw
// their cards.
#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/play/Driver.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "support/GamePlayer.h"
#include "support/Paths.h"

namespace {

using casino::poker::GameStateType;
using Manager = casino::poker::GameStateManagerBehaviour;

// The time is that of the slowest frame from the press of DRAW until the cards have turned, including the
// press itself.
void DrawAtOnce(benchmark::State& state, const char* scene) {
    engine::Engine engine({.content = BuildPath("content")});
    engine::Driver driver;
    driver.Open(scene);
    const auto frame = [&] { engine.Frame(engine::Driver::frameLength); };
    const auto player = GamePlayer::ForOpenScene(frame);
    player->SetCredits(1'000'000);
    player->Prepare({.bet = GamePlayer::Stake::max});
    driver.Tap("Speed");
    for (auto _ : state) {
        player->BeginRound();
        while (Manager::GetState() != GameStateType::WaitingForDraw) frame();
        for (int rest = 0; rest < 30; ++rest) frame();
        std::clock_t slowest = 0;
        for (int drawn = 0; drawn < 30; ++drawn) {
            const std::clock_t start = std::clock();
            if (drawn == 0) engine::Driver::Get<engine::Button>("PlayBar/Draw").Click();
            frame();
            slowest = std::max(slowest, std::clock() - start);
        }
        state.SetIterationTime(static_cast<double>(slowest) / CLOCKS_PER_SEC);
        player->FinishRound();
    }
}
BENCHMARK_CAPTURE(DrawAtOnce, Kellmar, "KellmarDraw_100H")
    ->UseManualTime()
    ->Iterations(30)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(DrawAtOnce, Jorvask, "Jorvask100_100H")
    ->UseManualTime()
    ->Iterations(30)
    ->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
