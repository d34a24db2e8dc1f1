#include "poker/trainer/Stoplight.h"

#include <algorithm>
#include <bit>
#include <functional>
#include <map>
#include <numeric>

namespace casino::poker {

namespace {

// The hands that can come when no card is held, and when a single card of each rank is. These take longest to
// count, so they are counted once for a game, from its full deck.
struct CountTables {
    HandCounts localCell0;
    std::array<HandCounts, 14> draw4Counts;  // the joker's rank is the last
};

int RankIndex(int code) { return code == JOKER ? ranksInSuit : code % ranksInSuit; }

const CountTables& TablesOf(const Classifier& classifier) {
    static std::map<const Classifier*, CountTables> known;
    const auto [entry, isNew] = known.try_emplace(&classifier);
    CountTables& tables = entry->second;
    if (isNew) {
        tables.localCell0 = classifier.Count(0, classifier.deck);
        for (int code : {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, JOKER})
            if (const CardSet held = CardOf(code) & classifier.deck)
                tables.draw4Counts[RankIndex(code)] = classifier.Count(held, classifier.deck & ~held);
    }
    return tables;
}

}  // namespace

const std::array<int, holdCount>& Stoplight::holdArray(const std::array<int, 5>& hand) {
    EV = {};
    cellHold = {};
    lastEV = 0;
    CardSet dealt = 0;
    for (const int code : hand)
        if (IsCard(code)) dealt |= CardOf(code) & classifier.deck;
    if (std::popcount(dealt) != 5) return cellHold;

    CountHands(hand, dealt);
    for (int hold = 0; hold < holdCount; ++hold) {
        // Lamps compare values to the last bit, so the sums always run in the order of the categories.
        for (int category = 0; category < maxCategories; ++category)
            EV[hold] += cell[hold][category] * payScale[category];
        EV[hold] /= std::accumulate(cell[hold].begin(), cell[hold].end(), 0);
    }

    lastEV = std::ranges::max(EV);
    double second = -1;
    for (const double value : EV)
        if (value < lastEV) second = std::max(second, value);
    for (int hold = 0; hold < holdCount; ++hold)
        cellHold[hold] = EV[hold] == lastEV ? greenLight : EV[hold] == second ? yellowLight : redLight;
    return cellHold;
}

void Stoplight::CountHands(const std::array<int, 5>& hand, CardSet dealt) {
    // The tables also count draws that bring a discarded card back. Those hands belong to the larger hold
    // that keeps this card too, so the larger holds are counted first, and subtracted here.
    const CountTables& tables = TablesOf(classifier);
    for (int hold = holdCount - 1; hold >= 0; --hold) {
        CardSet held = 0;
        for (int position = 0; position < 5; ++position)
            if (hold & 16 >> position) held |= CardOf(hand[position]);
        if (std::popcount(held) > 1) {
            cell[hold] = classifier.Count(held, classifier.deck & ~dealt);
            continue;
        }
        cell[hold] = held ? tables.draw4Counts[RankIndex(std::countr_zero(held))] : tables.localCell0;
        for (int more = hold + 1; more < holdCount; ++more)
            if ((more & hold) == hold)
                std::ranges::transform(cell[hold], cell[more], cell[hold].begin(), std::minus{});
    }
}

}  // namespace casino::poker
