// What five cards pay as they are dealt, from a pair of queens up, in each game type that Yarrowen offers.
#pragma once

#include <span>

#include "foundation/catalogue/GameFamily.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

struct DealRow {
    HandResultType result;
    int pay;    // for each credit
    int deals;  // how many of all deals end in this row
};

// In the order in which a hand is tested; none for a type that is not offered.
std::span<const DealRow> GetDealTable(GameType type);
// The share of the deal bet that returns in the long run.
double DealReturn(std::span<const DealRow> rows);

}  // namespace casino::poker
