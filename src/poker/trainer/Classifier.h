// How a game of the strategy trainer classifies hands into the categories that it pays, and how many hands of
// each category a set of held cards can still become.
#pragma once

#include <array>
#include <cstdint>

#include "poker/cards/EvaluationCode.h"
#include "poker/cards/HandTally.h"

namespace casino::poker {

// Cards by evaluation code, one bit each.
using CardSet = std::uint64_t;
constexpr CardSet CardOf(int code) { return CardSet{1} << code; }

// What matters about five cards. Wild cards have neither rank nor suit.
struct HandSummary {
    enum class Suits : uint8_t { Mixed, OneColour, OneSuit };

    RankCounts naturals;
    int wilds = 0;
    Suits suits = Suits::Mixed;

    // The empty set stands for a wild card.
    void Add(RankSet rank) {
        naturals.Add(rank);
        wilds += rank == 0;
    }
};

inline constexpr int maxCategories = 18;
using HandCounts = std::array<int, maxCategories>;  // by category; 0 is always the losing hand

struct Classifier {
    // Several games share one classification, as fine as any of them needs it, and merge what they pay alike.
    int (*Classify)(const HandSummary& hand);
    std::array<std::uint8_t, maxCategories> categories;  // by what Classify returns
    CardSet deck = CardOf(JOKER) - 1;
    CardSet wilds = 0;

    int Category(const HandSummary& hand) const { return categories[Classify(hand)]; }

    // Every hand that keeps the held cards and draws the rest of its five from the drawable ones.
    HandCounts Count(CardSet held, CardSet drawable) const;
};

// Plain video poker: one four of a kind; by rank; by rank and fifth card.
extern const Classifier F0, F1, F4;
// The same, where three alike whose two other cards add up to their rank count as four of a kind.
extern const Classifier F170, F171, F174;
// The same, where five cards of one colour pay too.
extern const Classifier F200, F201, F204;
// Twos are wild: one five of a kind; by rank; by rank, and four natural cards alike count apart.
extern const Classifier F9, F10, F1810;
// Fifty-three cards, the joker wild.
extern const Classifier F8;

}  // namespace casino::poker
