#include "poker/games/multipliers/dorsenne/DorsenneSeePays.h"

#include <string>
#include <vector>

#include <fmt/format.h>

#include "poker/framework/guides/GameTypeSpecific.h"
#include "poker/games/multipliers/dorsenne/DorsenneRules.h"

namespace casino::poker {

REGISTER_COMPONENT(DorsenneSeePays);

void DorsenneSeePays::UpdateColumnDisplay() {
    using enum HandResultType;
    const bool areDeucesWild = AreDeucesWild(*activePaytable);
    const std::vector<PayColumn> pays = Columns();

    std::vector<PayGrid::Column> heads;
    for (const PayColumn& column : pays) heads.push_back({column.head});
    for (const char* head : {"NEXT", "IN 2", "IN 3"}) heads.push_back({head});

    std::vector<PayGrid::Row> rows;
    const auto addRow = [&](HandResultType paid, std::string name, const dorsenne::Additions& additions) {
        PayGrid::Row row{paid, std::move(name), {}};
        for (const PayColumn& column : pays)
            row.cells.push_back(paid == Nothing ? "" : CellText(paid, column));
        for (const int addition : additions)
            row.cells.push_back(
                fmt::format("<color={}>+ {}x</color>", addition > 0 ? "info" : "text-dead", addition));
        rows.push_back(std::move(row));
    };
    for (const PaytableValue& value : activePaytable->GetValues())
        addRow(value.eval, activePaytable->GetHandName(value.eval),
               dorsenne::ForResult(value.eval, areDeucesWild));
    if (areDeucesWild) {
        addRow(Nothing, activePaytable->GetHandName(TwoPair), dorsenne::ForResult(TwoPair, true));
        addRow(Nothing, "Jacks Or Better", dorsenne::ForResult(JacksOrBetter, true));
    }
    addRow(Nothing, "Pair of 6s thru 10s", dorsenne::ForLowPair(areDeucesWild));
    grid->Show(heads, rows);
}

}  // namespace casino::poker
