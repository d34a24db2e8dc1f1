#include "poker/games/bonuses/yarrowen/YarrowenPaytable.h"

#include "engine/core/Fields.h"
#include "poker/games/bonuses/yarrowen/DealTables.h"
#include "poker/paytables/PaytableLabels.h"

namespace casino::poker {

REGISTER_COMPONENT(YarrowenPaytable);

void YarrowenPaytable::SetValues() {
    Paytable::SetValues();
    const std::span<const DealRow> rows = GetDealTable(GetGameType());
    if (rows.empty()) throw engine::FieldError("there is no deal table for " + GetGameName());
    std::vector<PaytableValue>& dealRows = OwnRows(PaytableType::Deal);
    dealRows.clear();
    for (const DealRow& row : rows) dealRows.push_back({row.result, row.pay});
    const double onDraw = std::stod(std::string(GetPercentage(family)));
    percentage = fmt::format("{:.2f}", (onDraw + 100 * DealReturn(rows)) / 2);
}

}  // namespace casino::poker
