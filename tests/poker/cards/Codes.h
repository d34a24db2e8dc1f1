// Hands written as people say them: "7s Th 2d Jc *", where * is the joker and . a position without a card.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Random.h"
#include "poker/cards/EvaluationCode.h"

namespace casino::poker {

using Codes = std::vector<int>;

inline const Codes none = {NULL_CARD}, deuces = {0, 13, 26, 39}, joker = {JOKER};

inline Codes CodesOf(std::string_view text) {
    constexpr std::string_view ranks = "23456789TJQKA", suits = "schd";
    Codes codes;
    for (size_t at = 0; at < text.size(); ++at) {
        if (text[at] == ' ') continue;
        if (text[at] == '*' || text[at] == '.') {
            codes.push_back(text[at] == '*' ? JOKER : NULL_CARD);
            continue;
        }
        const int rank = static_cast<int>(ranks.find(text[at])),
                  suit = static_cast<int>(suits.find(text[++at]));
        codes.push_back(rank + ranksInSuit * suit);
    }
    return codes;
}

// Cards drawn from few ranks, so that the rare hands come often. Games that change cards can make a hand hold
// one card twice, and a hand can still miss a card.
inline Codes RandomHand(engine::Random& random, int size) {
    const int lowest = random.Range(0, ranksInSuit), ranks = random.Range(1, 8), suits = random.Range(1, 5);
    Codes codes;
    for (int position = 0; position < size; ++position) {
        const int kind = random.Range(0, 12);
        const int rank = kind < 3 ? C_2 : (lowest + random.Range(0, ranks)) % ranksInSuit;
        codes.push_back(kind == 3 ? JOKER : rank + ranksInSuit * random.Range(0, suits));
    }
    if (random.Range(0, 10) == 0) codes[random.Range(0, size)] = NULL_CARD;
    return codes;
}

}  // namespace casino::poker
