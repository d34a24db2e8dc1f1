#include "poker/games/bonuses/yarrowen/YarrowenPaytable.h"

#include "engine/core/Fields.h"
#include "poker/games/bonuses/yarrowen/DealTables.h"

namespace casino::poker {

REGISTER_COMPONENT(YarrowenPaytable);

void YarrowenPaytable::SetValues() {
    Paytable::SetValues();
    const Rows rows = GetDealTable(GetGameType());
    if (rows.empty()) throw engine::FieldError("there is no deal table for " + GetGameName());
    OwnRows(PaytableType::Deal).assign(rows.begin(), rows.end());
}

}  // namespace casino::poker
