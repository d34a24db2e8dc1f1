#include "poker/games/bonuses/yarrowen/YarrowenSeePaytableInterface.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(YarrowenSeePaytableInterface);

void YarrowenSeePaytableInterface::Describe(engine::Fields& fields) {
    SeePaysTable::Describe(fields);
    fields("dealGrid", dealGrid);
}

void YarrowenSeePaytableInterface::UpdateColumnDisplay() {
    SeePaysTable::UpdateColumnDisplay();
    std::vector<PayColumn> columns = Columns();
    for (PayColumn& column : columns) column.table = PaytableType::Deal;
    Fill(*dealGrid, PaytableType::Deal, columns);
}

void YarrowenSeePaytableInterface::ShowBet() {
    SeePaysTable::ShowBet();
    dealGrid->LightColumn(ColumnOfBet(Columns()));
}

}  // namespace casino::poker
