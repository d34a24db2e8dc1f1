// The pays of a game with a wheel, in the panel and beside the hands.
#pragma once

#include "poker/features/bonus/BonusMarkedGuide.h"
#include "poker/framework/guides/ScrollingSeePaysTable.h"

namespace casino::poker {

// Whether every hand that this row pays has four natural cards of a rank.
bool IsWheelRow(GameType type, HandResultType result);

// Three bets at a time, and a wide column for the bonus bet.
class CindrelSeePaysTable : public ScrollingSeePaysTable {
protected:
    void Describe(engine::Fields& fields) override;
    void OnPaytableSet(const Paytable& paytable) override;
    std::vector<PayColumn> Columns() const override;
    std::string CellText(HandResultType result, const PayColumn& column) const override;

    virtual std::string GetBonusPrefix(GameType type, HandResultType result) const;

private:
    engine::Ref<engine::SceneObject> deucesDescription;
};

class CindrelBonusSidecat : public BonusMarkedGuide {
protected:
    bool EarnsBonus(GameType type) const override { return IsWheelRow(type, Hand); }
};

}  // namespace casino::poker
