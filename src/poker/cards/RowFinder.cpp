#include "poker/cards/RowFinder.h"

#include <utility>

namespace casino::poker {

namespace {

constexpr std::uint8_t unknown = 255;
constexpr std::uint64_t blackCards = (std::uint64_t{1} << 26) - 1, redCards = blackCards << 26;

// What tells cards apart where suits do not matter, by evaluation code. An empty position comes last.
constexpr int unusedPosition = JOKER + 1;
constexpr auto kinds = [] {
    std::array<std::uint8_t, unusedPosition + 1> result{};
    for (int code = 0; code < JOKER; ++code) result[code] = code % ranksInSuit;
    result[JACK_SPADES] = result[JACK_CLUBS] = 13;
    result[JOKER] = 14;
    result[unusedPosition] = 15;
    return result;
}();

}  // namespace

RowFinder::RowFinder(std::vector<Category> rows, WildSet wilds) : rows(std::move(rows)), wilds(wilds) {
    known.fill(unknown);
}

std::size_t RowFinder::Find(std::span<const int, handSize> cards) {
    std::array<int, handSize> held;
    std::uint64_t seen = 0;
    for (int position = 0; position < handSize; ++position) {
        const int code = IsCard(cards[position]) ? cards[position] : unusedPosition;
        held[position] = kinds[code];
        seen |= std::uint64_t{1} << code;
    }
    seen &= ~wilds.Cards();
    if (!(seen & blackCards) || !(seen & redCards)) return AskEvaluator(cards);  // it may be a flush

    // Choose.h numbers sets of different numbers, but kinds may repeat. So each is raised by its place in
    // rising order: 3, 3, 7 count as 3, 4, 9.
    std::int64_t place = 0;
    for (int position = 0; position < handSize; ++position) {
        int lower = 0;  // counted, not sorted: no branch depends on the cards
        for (int other = 0; other < handSize; ++other)
            lower += other < position ? held[other] <= held[position] : held[other] < held[position];
        place += choose[held[position] + lower][lower + 1];
    }
    std::uint8_t& row = known[static_cast<std::size_t>(place)];
    if (row == unknown) row = AskEvaluator(cards);
    return row;
}

std::uint8_t RowFinder::AskEvaluator(std::span<const int, handSize> cards) {
    const HandTally hand = evaluator.Count(cards, wilds);
    std::uint8_t row = 0;
    while (row < rows.size() && !evaluator.Satisfies(hand, rows[row])) ++row;
    return row;
}

}  // namespace casino::poker
