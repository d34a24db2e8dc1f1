#include "poker/paytables/ExactReturn.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <cstdint>
#include <utility>
#include <vector>

#include "poker/cards/Choose.h"
#include "poker/cards/HandResults.h"
#include "poker/cards/RowFinder.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

namespace {

// Calls visit(cards, place) for every set of so many cards, in the order of their places.
template <class Visit>
void ForEachSet(int packSize, int size, const Visit& visit) {
    std::array<int, handSize + 1> cards{0, 1, 2, 3, 4};
    cards[size] = packSize;
    for (std::int64_t place = 0; place < choose[packSize][size]; ++place) {
        visit(cards, place);
        int rising = 0;
        while (rising < size - 1 && cards[rising] + 1 == cards[rising + 1]) {
            cards[rising] = rising;
            ++rising;
        }
        ++cards[rising];
    }
}

// For every set of up to five cards, the pays of all hands that contain it.
using PaidWith = std::array<std::vector<std::int64_t>, handSize + 1>;

// Pays are summed as whole numbers, and an average prize is none.
constexpr int partsOfCredit = 1000;

// What each hand pays, by its place, in parts of a credit.
std::vector<std::int64_t> PayHands(std::span<const PaytableValue> rows, int packSize, WildSet wilds,
                                   int stake, const AveragePrize& prize) {
    std::vector<HandResultType> results;
    std::vector<Category> categories;
    std::vector<int> rowPays;
    for (const PaytableValue& row : rows)
        if (const HandResult* result = FindHandResult(row.eval)) {
            results.push_back(row.eval);
            categories.push_back(result->category);
            rowPays.push_back(CalcWinnings(rows, stake, 1, row.eval, {}));
        }

    std::vector<std::int64_t> pays(static_cast<std::size_t>(choose[packSize][handSize]));
    RowFinder finder(std::move(categories), wilds);
    ForEachSet(packSize, handSize, [&](const auto& cards, std::int64_t place) {
        const auto hand = std::span(cards).template first<handSize>();
        const auto row = static_cast<std::size_t>(finder.Find(hand));
        if (row == results.size()) return;
        const double pay = rowPays[row] + (prize ? prize(results[row], hand) : 0);
        pays[static_cast<std::size_t>(place)] = std::llround(pay * partsOfCredit);
    });
    return pays;
}

// A hand adds its pay to each set with one card less, and so on down; a set is reached once from every card
// that it lacks, which the division takes out again.
PaidWith SumPays(std::vector<std::int64_t> hands, int packSize) {
    PaidWith paid;
    paid[handSize] = std::move(hands);
    for (int size = handSize; size > 0; --size) {
        std::vector<std::int64_t>& smaller = paid[size - 1];
        smaller.resize(static_cast<std::size_t>(choose[packSize][size - 1]));
        ForEachSet(packSize, size, [&](const auto& cards, std::int64_t place) {
            const std::int64_t pay = paid[size][static_cast<std::size_t>(place)];
            if (pay == 0) return;
            std::int64_t without = place;  // the cards above the missing one move down a place
            for (int missing = size - 1; missing >= 0; --missing) {
                without -= choose[cards[missing]][missing + 1];
                smaller[static_cast<std::size_t>(without)] += pay;
                without += choose[cards[missing]][missing];
            }
        });
        for (std::int64_t& sum : smaller) sum /= handSize + 1 - size;
    }
    return paid;
}

// Exchanging suits changes no pay, so of all hands that differ by such an exchange only one is played, for
// all of them. Where colours matter, only the two black suits and the two red ones can change places. 0 for a
// hand not played.
int HandsAlike(std::span<const int, handSize> cards, bool coloursMatter) {
    std::uint64_t held = 0;
    for (int card : cards) held |= std::uint64_t{1} << card;
    std::array<std::uint64_t, 4> suits;
    for (int suit = 0; suit < 4; ++suit) suits[suit] = held >> 13 * suit & 0x1fff;

    if (coloursMatter) {
        if (suits[0] < suits[1] || suits[2] < suits[3]) return 0;
        return (suits[0] == suits[1] ? 1 : 2) * (suits[2] == suits[3] ? 1 : 2);
    }
    int alike = 24, equal = 1;
    for (int suit = 1; suit < 4; ++suit) {
        if (suits[suit - 1] < suits[suit]) return 0;
        equal = suits[suit - 1] == suits[suit] ? equal + 1 : 1;
        alike /= equal;
    }
    return alike;
}

bool AsksForColours(HandResultType result) {
    using enum HandResultType;
    return (result >= FourOfAKind_Aces_BJ && result <= FourOfAKind_BJ) ||
           (result >= Velloran_RedRoyalFlush && result <= Velloran_BlackFlush);
}

// The most that a dealt hand is worth on average, over its 32 ways to hold cards.
double BestHold(std::span<const int, handSize> cards, const PaidWith& paid, int packSize) {
    constexpr unsigned holds = 1 << handSize;
    std::array<std::int64_t, holds> places{}, sums;
    sums[0] = paid[0][0];
    for (unsigned hold = 1; hold < holds; ++hold) {
        const int highest = std::bit_width(hold) - 1, size = std::popcount(hold);
        places[hold] = places[hold ^ 1u << highest] + choose[cards[highest]][size];
        sums[hold] = paid[size][static_cast<std::size_t>(places[hold])];
    }
    // A card thrown away cannot be drawn: take out the hands that contain it, card by card.
    for (int card = 0; card < handSize; ++card)
        for (unsigned hold = 0; hold < holds; ++hold)
            if (!(hold >> card & 1)) sums[hold] -= sums[hold | 1u << card];

    double best = 0;
    for (unsigned hold = 0; hold < holds; ++hold) {
        const std::int64_t draws = choose[packSize - handSize][handSize - std::popcount(hold)];
        best = std::max(best, static_cast<double>(sums[hold]) / static_cast<double>(draws));
    }
    return best;
}

}  // namespace

double ExactReturn(std::span<const PaytableValue> rows, GameType type, int stake, const AveragePrize& prize) {
    const bool hasJoker = type == GameType::JokerPoker;
    const bool deucesAreWild = AreDeucesWild(type);
    const int packSize = hasJoker ? 53 : 52;
    const WildSet wilds = hasJoker ? jokerWild : deucesAreWild ? deucesWild : noWilds;
    const PaidWith paid = SumPays(PayHands(rows, packSize, wilds, stake, prize), packSize);

    const bool coloursMatter = std::ranges::any_of(rows, AsksForColours, &PaytableValue::eval);
    double total = 0;
    ForEachSet(packSize, handSize, [&](const auto& cards, std::int64_t) {
        const auto hand = std::span(cards).template first<handSize>();
        if (const int alike = HandsAlike(hand, coloursMatter))
            total += alike * BestHold(hand, paid, packSize);
    });
    return total / static_cast<double>(choose[packSize][handSize]) / partsOfCredit / stake;
}

double ExactReturn(GameFamily family) {
    const auto table = GetPaytable(family);
    std::vector<PaytableValue> rows(table.begin(), table.end());
    // The games test colour hands no earlier than this, or five cards of one suit would count as one of them.
    auto behindFlush = std::ranges::find(rows, HandResultType::Flush, &PaytableValue::eval);
    if (behindFlush != rows.end()) ++behindFlush;
    std::stable_partition(rows.begin(), behindFlush, [](const PaytableValue& row) {
        return row.eval < HandResultType::Velloran_RedRoyalFlush ||
               row.eval > HandResultType::Velloran_BlackFlush;
    });
    return ExactReturn(rows, GetGameType(family), GetHighestStake(family));
}

}  // namespace casino::poker
