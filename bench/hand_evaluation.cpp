// uses: support
// What one hand costs. The goals: 15 ns from five cards to the row that pays them, or 40 ns with wild cards,
// and the same for the test of a single category.
#include <array>
#include <utility>
#include <vector>

#include <benchmark/benchmark.h>

#include "engine/core/Random.h"
#include "poker/cards/CategoryEvaluator.h"
#include "poker/cards/Pack.h"
#include "poker/cards/RowFinder.h"

using namespace casino::poker;

namespace {

// So many that the processor's branch prediction cannot learn them.
constexpr std::size_t handCount = 1 << 17;

std::vector<std::array<int, 5>> RandomHands(WildSet wilds) {
    engine::TheRandom().Seed(1);
    Pack pack = Pack::Standard();
    if (wilds.Cards() & jokerWild.Cards()) pack.AddCard(Card(JOKER));
    std::vector<std::array<int, 5>> hands(handCount);
    for (auto& hand : hands) {
        pack.Shuffle();
        for (size_t position = 0; position < 5; ++position) hand[position] = pack.Cards[position].ToEval();
    }
    return hands;
}

void Evaluate(benchmark::State& state, WildSet wilds, Category category) {
    const auto hands = RandomHands(wilds);
    PCatNRV evaluator;
    std::size_t next = 0;
    for (auto _ : state)
        benchmark::DoNotOptimize(evaluator.evaluate(hands[next++ % handCount], wilds, category));
}

void FindRow(benchmark::State& state, WildSet wilds, std::vector<Category> rows) {
    const auto hands = RandomHands(wilds);
    RowFinder finder(std::move(rows), wilds);
    std::size_t next = 0;
    for (auto _ : state) benchmark::DoNotOptimize(finder.Find(hands[next++ % handCount]));
}

BENCHMARK_CAPTURE(Evaluate, Flush, noWilds, PCAT_FL);
BENCHMARK_CAPTURE(Evaluate, FullHouse, noWilds, PCAT_FH);
BENCHMARK_CAPTURE(Evaluate, JacksOrBetter, noWilds, PCAT_JB);
BENCHMARK_CAPTURE(Evaluate, StraightDeucesWild, deucesWild, PCAT_ST);
BENCHMARK_CAPTURE(Evaluate, FiveOfAKindDeucesWild, deucesWild, PCAT_5K);
BENCHMARK_CAPTURE(Evaluate, KingsOrBetterJokerWild, jokerWild, PCAT_KB);
BENCHMARK_CAPTURE(FindRow, Jacks, noWilds,
                  std::vector{PCAT_RF, PCAT_SF, PCAT_4K, PCAT_FH, PCAT_FL, PCAT_ST, PCAT_3K, PCAT_2P,
                              PCAT_JB});
BENCHMARK_CAPTURE(FindRow, Deuces, deucesWild,
                  std::vector{PCAT_RF_NOWILD, PCAT_4W, PCAT_RF_WILD, PCAT_5K, PCAT_SF, PCAT_4K, PCAT_FH,
                              PCAT_FL, PCAT_ST, PCAT_3K});

}  // namespace

BENCHMARK_MAIN();
