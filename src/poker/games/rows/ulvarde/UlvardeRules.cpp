#include "poker/games/rows/ulvarde/UlvardeRules.h"

#include <algorithm>

#include "poker/cards/EvaluationCode.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(UlvardePaytable);

namespace {

using Dealt = std::span<const int, 5>;

int CountOfRank(Dealt dealt, int rank) {
    return static_cast<int>(std::ranges::count(dealt, rank, [](int code) { return code % ranksInSuit; }));
}

// The copies are of the first suit in which the deal lacks that rank.
BonusCards CopiesOfRank(Dealt dealt, int rank, int count) {
    using enum Card::Suit;
    const Card::Value value = Card(rank).GetValue();
    for (const Card::Suit suit : {Clubs, Diamonds, Hearts, Spades})
        if (std::ranges::count(dealt, Card(value, suit).ToEval()) == 0) return {{value, suit}, count};
    return {{value, Spades}, count, true};
}

std::optional<Card> MissingRoyalCard(Dealt dealt) {
    for (int suit = 0; suit < 4; ++suit) {
        int held = 0, missing = NULL_CARD;
        for (int code = suit * ranksInSuit + C_T; code <= suit * ranksInSuit + C_A; ++code)
            if (std::ranges::count(dealt, code) > 0)
                ++held;
            else
                missing = code;
        if (held == 4) return Card(missing);
    }
    return std::nullopt;
}

}  // namespace

std::optional<BonusCards> BonusCardsFor(Dealt dealt, GameType type) {
    if (AreDeucesWild(type)) {
        if (CountOfRank(dealt, C_2) >= 2) return CopiesOfRank(dealt, C_2, 4);
    } else {
        for (const int code : dealt) {
            const int rank = code % ranksInSuit, alike = CountOfRank(dealt, rank);
            const bool getsFewer = alike == 3 && type == GameType::TripleDoubleBonus;
            if (alike >= 3) return CopiesOfRank(dealt, rank, getsFewer ? 3 : 5);
        }
    }
    // A baby royal is four to a royal too.
    if (const std::optional<Card> missing = MissingRoyalCard(dealt)) return BonusCards{*missing, 5};
    return std::nullopt;
}

void UlvardePaytable::SetValues() {
    using enum HandResultType;
    Paytable::SetValues();
    const GameType type = GetGameType();
    const HandResultType belowRoyal = paytableValues.at(1).eval;
    std::vector<RowChange> rows;
    const auto add = [&](HandResultType result, int pay, HandResultType above) {
        rows.push_back({{result, 0, pay}, above});
    };
    const auto raise = [&](HandResultType result, int pay) { add(result, pay, Nothing); };

    if (AreDeucesWild(type)) {
        add(FiveDeuces, 4000, belowRoyal);
        add(Ulvarde_BabyRoyalFlushNoDeuces, 1000, RoyalFlush_Wild);
        if (type == GameType::Deuces) raise(FourW, 1100);
    } else {
        const bool isTripleDouble = type == GameType::TripleDoubleBonus;
        add(Ulvarde_FiveAces, 4000, belowRoyal);
        add(Ulvarde_Five234s, isTripleDouble ? 4000 : 2000, belowRoyal);
        add(Ulvarde_Five5thruK,
            isTripleDouble                  ? 4000
            : type == GameType::DoubleBonus ? 2000
                                            : 1000,
            belowRoyal);
        add(Ulvarde_BabyRoyalFlush, 1000, belowRoyal);
        if (type == GameType::Jacks) raise(FourOfAKind, 300);
    }
    ChangeRows(PaytableType::Bonus, rows);
}

}  // namespace casino::poker
