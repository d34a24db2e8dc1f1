// How a game makes a table of its own from a built-in one: those rows, with some put in or raised.
#pragma once

#include <span>
#include <vector>

#include "poker/paytables/PaytableValue.h"

namespace casino::poker {

// A row that the table has already takes the new pay in its old place, and another one comes first of all;
// either goes right before the row `above`, where that is given.
struct RowChange {
    PaytableValue row;
    HandResultType above = HandResultType::Nothing;
};

// The changes are made in their order, and rows that come first keep it. Throws where `above` names no row.
std::vector<PaytableValue> ChangedRows(std::span<const PaytableValue> rows,
                                       std::span<const RowChange> changes);

}  // namespace casino::poker
