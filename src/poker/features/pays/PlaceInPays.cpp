#include "poker/features/pays/PlaceInPays.h"

#include <algorithm>

namespace casino::poker {

std::optional<int> PlaceInPays(const Paytable& paytable, HandResultType result) {
    const Paytable::Rows rows = paytable.GetValues();
    const auto row = std::ranges::find(rows, result, &PaytableValue::eval);
    return row == rows.end() ? std::nullopt : std::optional(static_cast<int>(row - rows.begin()));
}

}  // namespace casino::poker
