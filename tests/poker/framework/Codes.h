// Hands written as people say them: "7s Th 2d Jc *", where * is the joker and . a position without a card.
#pragma once

#include <string_view>
#include <vector>

#include "poker/framework/EvaluationCode.h"

namespace casino::poker {

using Codes = std::vector<int>;

inline const Codes none = {NULL_CARD}, deuces = {0, 13, 26, 39}, joker = {JOKER};

inline Codes Hand(std::string_view text) {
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
        codes.push_back(rank + 13 * suit);
    }
    return codes;
}

}  // namespace casino::poker
