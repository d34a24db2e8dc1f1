#include "poker/paytables/RowChange.h"

#include <algorithm>
#include <stdexcept>
#include <string>

#include "engine/EnumName.h"

namespace casino::poker {

std::vector<PaytableValue> ChangedRows(std::span<const PaytableValue> rows,
                                       std::span<const RowChange> changes) {
    std::vector<PaytableValue> changed(rows.begin(), rows.end());
    const auto Find = [&](HandResultType result) {
        return std::ranges::find(changed, result, &PaytableValue::eval);
    };
    int putFirst = 0;
    for (const auto& [row, above] : changes) {
        const auto old = Find(row.eval);
        if (above != HandResultType::Nothing) {
            if (old != changed.end()) changed.erase(old);
            const auto below = Find(above);
            if (below == changed.end())
                throw std::invalid_argument("The pay table has no row " +
                                            std::string(engine::EnumName(above)));
            changed.insert(below, row);
        } else if (old != changed.end()) {
            *old = row;
        } else {
            changed.insert(changed.begin() + putFirst++, row);
        }
    }
    return changed;
}

}  // namespace casino::poker
