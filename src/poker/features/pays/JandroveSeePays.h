// The pay-table panel with a column for the bonus bet. It opens at the present bet, including its bonus. The
// label of a bet with a bonus is long: the scene makes room for it.
#pragma once

#include <string>

#include "poker/framework/guides/ScrollingSeePaysTable.h"

namespace casino::poker {

class JandroveSeePays : public ScrollingSeePaysTable {
protected:
    int OpeningBet() const override;
    std::string CellText(HandResultType result, const PayColumn& column) const override;
    void ShowBet() override;
};

}  // namespace casino::poker
