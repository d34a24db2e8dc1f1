// uses: poker_framework
// What one hand costs: 15 ns a category, 40 with wild cards. A row walk tries a whole pay table on it.
#include <array>
#include <vector>

#include <benchmark/benchmark.h>

#include "engine/core/Random.h"
#include "poker/framework/CategoryEvaluator.h"
#include "poker/framework/Pack.h"

using namespace casino::poker;

namespace {

std::vector<std::array<int, 5>> RandomHands(WildSet wilds) {
    engine::TheRandom().Seed(1);
    Pack pack = Pack::Standard();
    if (wilds.Cards() & jokerWild.Cards()) pack.AddCard(Card(JOKER));
    std::vector<std::array<int, 5>> hands(4096);
    for (auto& hand : hands) {
        pack.Shuffle();
        for (size_t position = 0; position < 5; ++position) hand[position] = pack.Cards[position].ToEval();
    }
    return hands;
}

void Evaluate(benchmark::State& state, WildSet wilds, Category category) {
    const auto hands = RandomHands(wilds);
    PCatNRV evaluator;
    size_t next = 0;
    for (auto _ : state) benchmark::DoNotOptimize(evaluator.evaluate(hands[next++ % 4096], wilds, category));
}

void WalkRows(benchmark::State& state, WildSet wilds, std::initializer_list<Category> rows) {
    const auto hands = RandomHands(wilds);
    PCatNRV evaluator;
    size_t next = 0;
    for (auto _ : state) {
        const HandTally hand = evaluator.Count(hands[next++ % 4096], wilds);
        int row = 0;
        for (Category category : rows) {
            if (evaluator.Holds(hand, category)) break;
            ++row;
        }
        benchmark::DoNotOptimize(row);
    }
}

BENCHMARK_CAPTURE(Evaluate, Flush, noWilds, PCAT_FL);
BENCHMARK_CAPTURE(Evaluate, FullHouse, noWilds, PCAT_FH);
BENCHMARK_CAPTURE(Evaluate, JacksOrBetter, noWilds, PCAT_JB);
BENCHMARK_CAPTURE(Evaluate, StraightDeucesWild, deucesWild, PCAT_ST);
BENCHMARK_CAPTURE(Evaluate, FiveOfAKindDeucesWild, deucesWild, PCAT_5K);
BENCHMARK_CAPTURE(Evaluate, KingsOrBetterJokerWild, jokerWild, PCAT_KB);
BENCHMARK_CAPTURE(WalkRows, Jacks, noWilds,
                  {PCAT_RF, PCAT_SF, PCAT_4K, PCAT_FH, PCAT_FL, PCAT_ST, PCAT_3K, PCAT_2P, PCAT_JB});
BENCHMARK_CAPTURE(WalkRows, Deuces, deucesWild,
                  {PCAT_RF_NOWILD, PCAT_4W, PCAT_RF_WILD, PCAT_5K, PCAT_SF, PCAT_4K, PCAT_FH, PCAT_FL,
                   PCAT_ST, PCAT_3K});

}  // namespace

BENCHMARK_MAIN();
