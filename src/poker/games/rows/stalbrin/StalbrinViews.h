// What Stalbrin shows of its two bonus levels.
#pragma once

#include "poker/features/bonus/BonusRows.h"
#include "poker/framework/guides/SeePaysTable.h"

namespace casino::poker {

// The face-card rows, at the level that is bet.
class StalbrinBonusCatsInterface : public BonusRows {
protected:
    std::vector<HandResultType> ResultsOf(const Paytable& paytable) const override;
};

// One sign for no bonus, and one for each level.
class StalbrinBonusSigns : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void Refresh();

    std::vector<engine::Ref<engine::SceneObject>> betUpNag;
};

// The plain rows, where one column serves the bets 1 to 3, and beside them the face-card rows.
class StalbrinSeePays : public SeePaysTable {
protected:
    void Describe(engine::Fields& fields) override;
    std::vector<int> BetSteps() const override;
    std::vector<PayColumn> Columns() const override;
    void UpdateColumnDisplay() override;
    void ShowBet() override;

private:
    engine::Ref<PayGrid> bonusGrid;
};

}  // namespace casino::poker
