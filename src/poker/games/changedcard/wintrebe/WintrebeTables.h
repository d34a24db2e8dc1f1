// Wintrebe's pay tables, and their maps of the best fifth card. A map has one byte, an evaluation code, for
// every four cards, at their LexicographicRank. The build makes them with tools/fifths.
#pragma once

#include <array>
#include <span>
#include <string>
#include <vector>

#include "foundation/catalogue/GameFamily.h"
#include "poker/paytables/RowChange.h"

namespace casino::poker {

struct WintrebeTable {
    static constexpr int bonusMaximum = 10000;

    GameFamily family;
    int bonusTrigger;                       // how many of bonusMaximum deals at the full bet trigger
    std::vector<RowChange> topAwards = {};  // which only the full bet earns

    static std::span<const WintrebeTable> All();
    static const WintrebeTable& Of(GameFamily family);

    // Names the card that makes the hand worth most, held in the best way at the full bet.
    std::string MakeMap() const;
};

}  // namespace casino::poker
