// How a game makes a table of its own from a built-in one: those rows, with some put in or raised.
#pragma once

#include <span>
#include <vector>

#include "poker/paytables/PaytableValue.h"

namespace casino::poker {

// A row that the table already has takes the new pay in its old place, and a new row comes first of all;
// where `above` is given, either goes right before that row.
struct RowChange {
    PaytableValue row;
    HandResultType above = HandResultType::Nothing;
};

// Makes the changes in their order. New rows that come first are in that order too. Throws where `above`
// names no row.
std::vector<PaytableValue> ChangedRows(std::span<const PaytableValue> rows,
                                       std::span<const RowChange> changes);

}  // namespace casino::poker
