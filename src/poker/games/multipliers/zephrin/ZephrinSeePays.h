// The pays with one more column, what each result earns for the next hand, and one more step, the bet with
// the bonus, at which that column is lit with the last of the pays.
#pragma once

#include "poker/features/pays/BonusStepSeePays.h"
#include "poker/games/multipliers/zephrin/ZephrinEventListener.h"

namespace casino::poker {

class ZephrinSeePays : public BonusStepSeePays {
protected:
    void Describe(engine::Fields& fields) override;
    std::vector<PayColumn> Columns() const override;
    std::string CellText(HandResultType result, const PayColumn& column) const override;
    int LitColumns() const override;

    virtual std::string GetMultTextFor(int hands, HandResultType type) const;

    engine::Ref<ZephrinEventListener> listener;

private:
    std::string bonusHead = "NEXT HAND";
    float bonusWidth = 2;  // in columns of pays
};

}  // namespace casino::poker
