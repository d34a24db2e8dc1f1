#include "poker/games/rows/stalbrin/StalbrinViews.h"

#include <algorithm>

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "foundation/Instance.h"
#include "poker/features/bonus/BonusOnlyResults.h"
#include "poker/framework/guides/PayGrid.h"
#include "poker/games/rows/stalbrin/StalbrinCustomPaytable.h"
#include "poker/games/rows/stalbrin/StalbrinRound.h"

namespace casino::poker {

REGISTER_COMPONENT(StalbrinBonusCatsInterface);
REGISTER_COMPONENT(StalbrinBonusSigns);
REGISTER_COMPONENT(StalbrinSeePays);

namespace {

constexpr int firstLevel = StalbrinCustomPaytable::firstLevel,
              secondLevel = StalbrinCustomPaytable::secondLevel;

}  // namespace

std::vector<HandResultType> StalbrinBonusCatsInterface::ResultsOf(const Paytable& paytable) const {
    return BonusOnlyResultsOf(paytable);
}

void StalbrinBonusSigns::Describe(engine::Fields& fields) { fields("signs", betUpNag); }

void StalbrinBonusSigns::OnEnable() { Listen(BettingSystem::onBetChanged, &StalbrinBonusSigns::Refresh); }

void StalbrinBonusSigns::Refresh() {
    const int level = Instance<StalbrinBetSystem>()->GetBonusLevel();
    if (level > 0 && !betUpNag.at(level)->IsSwitchedOn()) engine::Punch(*betUpNag[level], 0.08f, 0.3f);
    for (int index = 0; index < std::ssize(betUpNag); ++index) betUpNag[index]->SetActive(index == level);
}

void StalbrinSeePays::Describe(engine::Fields& fields) {
    SeePaysTable::Describe(fields);
    fields("bonusGrid", bonusGrid);
}

std::vector<int> StalbrinSeePays::BetSteps() const { return {1, 2, 3, 4, 5, firstLevel, secondLevel}; }

std::vector<SeePaysTable::PayColumn> StalbrinSeePays::Columns() const {
    return {{std::min(Bet, 3)}, {4}, {5}, {firstLevel}, {secondLevel}};
}

void StalbrinSeePays::UpdateColumnDisplay() {
    SeePaysTable::UpdateColumnDisplay();
    const PayColumn first{firstLevel}, second{secondLevel};
    std::vector<PayGrid::Row> rows;
    for (const HandResultType result : BonusOnlyResultsOf(*activePaytable))
        rows.push_back({result,
                        activePaytable->GetHandName(result),
                        {CellText(result, first), CellText(result, second)}});
    bonusGrid->Show({{first.head}, {second.head}}, rows, "BONUS PAYS");
}

void StalbrinSeePays::ShowBet() {
    SeePaysTable::ShowBet();
    bonusGrid->LightColumn(ColumnOfBet({{firstLevel}, {secondLevel}}));
}

}  // namespace casino::poker
