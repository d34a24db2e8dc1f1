// Where the player reads what each result earns: in the pays, as the column of the bonus bet, and in the list
// beside the grid.
#pragma once

#include "poker/features/multipliers/MultiplierBadge.h"
#include "poker/features/pays/BonusStepSeePays.h"
#include "poker/framework/guides/NoSplitHandGuideBehaviour.h"

namespace casino::poker {

class QuelderSeePaysTable : public BonusStepSeePays {
protected:
    std::vector<PayColumn> Columns() const override;
    std::string CellText(HandResultType result, const PayColumn& column) const override;
};

// A row of the list: the pay, and beside it what the result earns, which is faint without the bonus bet.
class QuelderMultiplierRow : public NoSplitHandGuideBehaviour {
public:
    void UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable, PaytableType table) override;

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<MultiplierBadge> earns;
};

}  // namespace casino::poker
