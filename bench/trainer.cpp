// uses: support
// What the strategy trainer costs. The goals: 1 ms for the 32 holds of a dealt hand, and 20 ms for the very
// first hand, with all that is counted only once.
#include <algorithm>
#include <numeric>
#include <random>

#include <benchmark/benchmark.h>

#include "poker/trainer/StoplightBinding.h"

using namespace casino;
using namespace casino::poker;

namespace {

void FirstHand(benchmark::State& state, GameFamily family) {
    for (auto _ : state) benchmark::DoNotOptimize(StoplightBinding::GetEV(family, 3, 17, 30, 41, 12));
}

void Hand(benchmark::State& state, GameFamily family, int deckSize) {
    std::vector<int> deck(deckSize);
    std::iota(deck.begin(), deck.end(), 0);
    std::mt19937 random(1);
    for (auto _ : state) {
        state.PauseTiming();
        std::ranges::shuffle(deck, random);
        state.ResumeTiming();
        benchmark::DoNotOptimize(
            StoplightBinding::CheckHand(family, deck[0], deck[1], deck[2], deck[3], deck[4]));
    }
}

// These two come first, and run once: later calls find the tables already counted.
BENCHMARK_CAPTURE(FirstHand, standard, GameFamily::F0SF0)->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(FirstHand, joker, GameFamily::F8SF0)->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Hand, standard, GameFamily::F0SF0, 52)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Hand, colours, GameFamily::F204SF2, 52)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Hand, deuces, GameFamily::F1810SF0, 52)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Hand, joker, GameFamily::F8SF0, 53)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
