#include "poker/paytables/HoldWorth.h"

#include <algorithm>
#include <bit>
#include <stdexcept>

#include "poker/cards/RowFinder.h"
#include "poker/paytables/CardSets.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

namespace {

constexpr HoldWorth::Hold nextCardBit = HoldWorth::holdCount;

// The cards in each subset of a deal and its next card.
constexpr auto subsetSizes = [] {
    std::array<int, 2 * HoldWorth::holdCount> sizes{};
    for (unsigned subset = 0; subset < sizes.size(); ++subset) sizes[subset] = std::popcount(subset);
    return sizes;
}();

bool AsksForColours(HandResultType result) {
    using enum HandResultType;
    return (result >= FourOfAKind_Aces_BJ && result <= FourOfAKind_BJ) ||
           (result >= Velloran_RedRoyalFlush && result <= Velloran_BlackFlush);
}

// Calls visit(kind, larger) for each kind of that many cards, with each set that has one card more.
template <class Visit>
void ForEachLargerSet(const CardSets& sets, int size, const Visit& visit) {
    for (size_t kind = 0; kind < sets.kinds[size].size(); ++kind) {
        const CardSets::Set set = sets.kinds[size][kind].example;
        for (int card = 0; card < sets.packSize; ++card)
            if (!(set >> card & 1)) visit(kind, set | CardSets::Set{1} << card);
    }
}

// The cards that are sure to be in the final hand.
HoldWorth::Hold KeptWith(HoldWorth::Hold hold, HoldWorth::Next next) {
    const bool drawsNext = next.card != NULL_CARD && !next.isGone && hold != HoldWorth::holdAll;
    return drawsNext ? hold | nextCardBit : hold;
}

}  // namespace

// The kind of each subset of the cards that the player has seen: the dealt ones, and as a sixth the next.
struct HoldWorth::Subsets {
    Subsets(const CardSets& sets, Cards dealt, Next next) : seen(handSize + (next.card != NULL_CARD)) {
        CardSets::Set all = 0;
        std::array<Hold, largestPack> bitOf;
        for (int slot = 0; slot < seen; ++slot) {
            const int card = slot < handSize ? dealt[slot] : next.card;
            if (card < 0 || card >= sets.packSize || all >> card & 1)
                throw std::invalid_argument("these cards are not of one pack");
            all |= CardSets::Set{1} << card;
            bitOf[card] = 1u << slot;
        }
        // Each card, from the lowest up, joins every subset of those before it.
        std::array<std::int64_t, 2 * holdCount> places;
        std::array<Hold, 2 * holdCount> subsets;
        places[0] = subsets[0] = kinds[0] = 0;
        for (unsigned before = 1; all; all &= all - 1, before *= 2) {
            const int card = std::countr_zero(all);
            for (unsigned lower = 0; lower < before; ++lower) {
                const int size = subsetSizes[lower] + 1;
                if (size > handSize) continue;
                places[before + lower] = places[lower] + choose[card][size];
                subsets[before + lower] = subsets[lower] | bitOf[card];
                kinds[subsets[before + lower]] = sets.kindAt[size][places[before + lower]];
            }
        }
    }

    int seen;
    std::array<std::uint32_t, 2 * holdCount> kinds;  // all six cards have none
};

HoldWorth::HoldWorth(std::span<const PaytableValue> rows, GameType type, Suits suits) {
    if (suits == Suits::Alike && std::ranges::any_of(rows, AsksForColours, &PaytableValue::eval))
        suits = Suits::ByColour;
    const bool hasJoker = type == GameType::JokerPoker;
    sets = &CardSets::Of(hasJoker ? largestPack : cardsInPack, suits);

    std::vector<Category> categories;
    std::array<int, handResultCount> pays{};
    for (const PaytableValue& row : rows)
        if (const HandResult* result = FindHandResult(row.eval)) {
            results.push_back(row.eval);
            categories.push_back(result->category);
            pays[static_cast<size_t>(row.eval)] = CalcWinnings(rows, 5, 1, row.eval, {});
        }
    results.push_back(HandResultType::Nothing);

    const WildSet wilds = hasJoker ? jokerWild : AreDeucesWild(type) ? deucesWild : noWilds;
    RowFinder finder(std::move(categories), wilds);
    for (const CardSets::Kind& kind : sets->kinds[handSize]) {
        const auto cards = CardSets::CardsOf(kind.example);
        rowOfHand.push_back(static_cast<std::uint8_t>(finder.Find(std::span(cards).first<handSize>())));
    }
    SetPays([&](HandResultType result, auto) { return pays[static_cast<size_t>(result)]; });
}

// Adds up what the sets with one card more have. That counts a final hand once for each of its cards that the
// smaller set lacks, so the sum is divided by their number. SetPays does the same.
void HoldWorth::CountRows() const {
    const size_t rows = results.size();
    for (int size = handSize - 1; size >= 0; --size) {
        std::vector<int>& counts = rowsWith[size];
        counts.assign(sets->kinds[size].size() * rows, 0);
        ForEachLargerSet(*sets, size, [&](size_t kind, CardSets::Set set) {
            const size_t larger = sets->kindAt[size + 1][CardSets::PlaceOf(set)];
            if (size + 1 == handSize)
                ++counts[kind * rows + rowOfHand[larger]];
            else
                for (size_t row = 0; row < rows; ++row)
                    counts[kind * rows + row] += rowsWith[size + 1][larger * rows + row];
        });
        for (int& count : counts) count /= handSize - size;
    }
}

void HoldWorth::SetPays(const Pay& pay, int finalCards) {
    if (finalCards != handSize && finalCards != handSize + 1)
        throw std::invalid_argument("a final hand has five cards or six");
    finalSize = finalCards;
    const auto payOf = [&](size_t kind, CardSets::Set set) {
        const auto cards = CardSets::CardsOf(set);
        return pay(results[rowOfHand[kind]], std::span(cards).first(finalSize));
    };
    std::vector<double>& hands = paidWith[handSize];
    hands.assign(rowOfHand.size(), 0);
    if (finalSize == handSize)
        for (size_t kind = 0; kind < hands.size(); ++kind)
            hands[kind] = payOf(kind, sets->kinds[handSize][kind].example);
    else
        ForEachLargerSet(*sets, handSize,
                         [&](size_t kind, CardSets::Set set) { hands[kind] += payOf(kind, set); });

    for (int size = handSize - 1; size >= 0; --size) {
        std::vector<double>& sums = paidWith[size];
        sums.assign(sets->kinds[size].size(), 0);
        ForEachLargerSet(*sets, size, [&](size_t kind, CardSets::Set set) {
            sums[kind] += paidWith[size + 1][sets->kindAt[size + 1][CardSets::PlaceOf(set)]];
        });
        for (double& sum : sums) sum /= finalSize - size;
    }
}

int HoldWorth::PackSize() const { return sets->packSize; }

HandResultType HoldWorth::ResultOf(Cards cards) const {
    CardSets::Set set = 0;
    for (const int card : cards)
        if (card >= 0 && card < sets->packSize) set |= CardSets::Set{1} << card;
    if (std::popcount(set) != handSize) throw std::invalid_argument("these cards are not of one pack");
    return results[rowOfHand[sets->kindAt[handSize][CardSets::PlaceOf(set)]]];
}

HoldWorth::Worths HoldWorth::Of(Cards dealt, Next next) const {
    const Subsets subsets(*sets, dealt, next);
    if (subsets.seen > handSize && finalSize > handSize)
        throw std::invalid_argument("a next card goes with final hands of five only");
    const Hold count = 1u << subsets.seen;
    std::array<double, 2 * holdCount> sums;
    for (Hold kept = 0; kept < count; ++kept)
        sums[kept] = subsetSizes[kept] > handSize ? 0 : paidWith[subsetSizes[kept]][subsets.kinds[kept]];
    // A card thrown away cannot be drawn: take out the hands that contain it, card by card.
    for (Hold card = 1; card < count; card *= 2)
        for (Hold above = 0; above < count; above += 2 * card)
            for (Hold kept = above; kept < above + card; ++kept) sums[kept] -= sums[kept + card];

    const int left = sets->packSize - subsets.seen;
    Worths worths;
    for (Hold hold = 0; hold < holdCount; ++hold) {
        const Hold kept = KeptWith(hold, next);
        const int drawn = finalSize - subsetSizes[kept];
        // `choose` ends at five cards. Six are five and one of the rest, which counts every draw six times.
        const std::int64_t draws =
            drawn > handSize ? choose[left][handSize] * (left - handSize) / drawn : choose[left][drawn];
        worths[hold] = sums[kept] / static_cast<double>(draws);
    }
    return worths;
}

HoldWorth::Choice HoldWorth::BestKeeping(Hold kept, Cards dealt, const std::function<double(Cards)>& payOf) {
    Worths worths{};
    for (Hold hold = kept; hold < holdCount; hold = (hold + 1) | kept) {
        std::array<int, handSize> cards;
        std::ranges::copy(dealt, cards.begin());
        double sum = 0, draws = 0;
        const std::function<void(int, int)> fill = [&](int slot, int lowest) {
            if (slot == handSize) {
                sum += payOf(cards);
                ++draws;
            } else if (hold >> slot & 1) {
                fill(slot + 1, lowest);
            } else {
                for (cards[slot] = lowest; cards[slot] < cardsInPack; ++cards[slot])
                    if (std::ranges::count(dealt, cards[slot]) == 0) fill(slot + 1, cards[slot] + 1);
            }
        };
        fill(0, 0);
        worths[hold] = sum / draws;
    }
    return BestOf(worths);
}

HoldWorth::Choice HoldWorth::BestOf(const Worths& worths) {
    const auto best = std::ranges::max_element(worths);
    return {static_cast<Hold>(best - worths.begin()), *best};
}

Chances HoldWorth::ChancesOf(Cards dealt, Hold hold, Next next) const {
    if (rowsWith.front().empty()) CountRows();
    const Subsets subsets(*sets, dealt, next);
    const Hold kept = KeptWith(hold & holdAll, next), thrown = ((1u << subsets.seen) - 1) & ~kept;
    const auto draws =
        static_cast<double>(choose[sets->packSize - subsets.seen][handSize - subsetSizes[kept]]);

    // The hands with the kept cards, less those with one that is thrown away, plus those with two ...
    std::array<int, handResultCount> counts{};
    for (Hold with = thrown;; with = (with - 1) & thrown) {
        const int size = subsetSizes[kept | with], sign = subsetSizes[with] % 2 ? -1 : 1;
        if (size == handSize) {
            counts[rowOfHand[subsets.kinds[kept | with]]] += sign;
        } else if (size < handSize) {
            const int* ofRow = &rowsWith[size][subsets.kinds[kept | with] * results.size()];
            for (size_t row = 0; row < results.size(); ++row) counts[row] += sign * ofRow[row];
        }
        if (with == 0) break;
    }
    Chances chances;
    for (size_t row = 0; row < results.size(); ++row) chances[results[row]] += counts[row] / draws;
    return chances;
}

void HoldWorth::ForEachDeal(const std::function<void(const Deal&)>& visit) const {
    const auto deals = static_cast<double>(choose[sets->packSize][handSize]);
    for (size_t kind = 0; kind < rowOfHand.size(); ++kind) {
        const auto [example, count] = sets->kinds[handSize][kind];
        const auto cards = CardSets::CardsOf(example);
        visit({std::span(cards).first<handSize>(), count / deals, results[rowOfHand[kind]]});
    }
}

double HoldWorth::Average(const std::function<double(const Deal&)>& value) const {
    double sum = 0;
    ForEachDeal([&](const Deal& deal) { sum += deal.chance * value(deal); });
    return sum;
}

double HoldWorth::Average() const {
    return Average([this](const Deal& deal) { return Best(deal.cards).worth; });
}

Chances HoldWorth::AverageChances() const {
    Chances sum;
    ForEachDeal([&](const Deal& deal) {
        Chances chances = ChancesOf(deal.cards, Best(deal.cards).hold);
        for (const HandResultType result : results)
            sum[result] += deal.chance * std::exchange(chances[result], 0);
    });
    return sum;
}

}  // namespace casino::poker
