#include "poker/games/morecards/norvell/NRVPays.h"

#include "engine/core/Fields.h"
#include "poker/features/bonus/BonusOnlyResults.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(NRVPaytable);
REGISTER_COMPONENT(NRVHandGuidesInterfaceBehaviour);
REGISTER_COMPONENT(NRVHandGuideBehaviour);
REGISTER_COMPONENT(NRVSeePaysTable);

void NRVPaytable::SetValues() {
    using enum HandResultType;
    if (AreDeucesWild(GetGameType()))
        bonusPaytableInsertions = {{SixCards_RoyalFlush_NoWild, 0, 10000},
                                   {SixCards_FourW_wPair, 0, 2000},
                                   {SixCards_RoyalFlush_Wild, 0, 400},
                                   {SixCards_SixOfAKind, 0, 250},
                                   {SixCards_StraightFlush, 0, 150},
                                   {SixCards_FourOfAKind_wPair, 0, 75},
                                   {SixCards_TwoThreeOfAKinds, 0, 50},
                                   {SixCards_Flush, 0, 30},
                                   {SixCards_Straight, 0, 25},
                                   {SixCards_ThreePairs, 0, 10}};
    else
        bonusPaytableInsertions = {{SixCards_RoyalFlush, 0, 20000},
                                   {SixCards_StraightFlush, 0, 2500},
                                   {SixCards_FourOfAKind_wPair, 0, 1000},
                                   {SixCards_TwoThreeOfAKinds, 0, 300},
                                   {SixCards_Flush, 0, 125},
                                   {SixCards_Straight, 0, 100},
                                   {SixCards_ThreePairs, 0, 50}};
    CustomPaytableWithInsertions::SetValues();
}

std::vector<HandResultType> NRVHandGuidesInterfaceBehaviour::ResultsOf(const Paytable& table) const {
    return BonusOnlyResultsOf(table);
}

std::string NRVHandGuideBehaviour::PayText(const Paytable& paytable, int stake, PaytableType) const {
    if (!BettingSystem::instance->EveryHandHasBonus()) return "Bet Up";
    return NoSplitHandGuideBehaviour::PayText(paytable, stake, PaytableType::Bonus);
}

void NRVSeePaysTable::Describe(engine::Fields& fields) {
    ScrollingSeePaysTable::Describe(fields);
    fields("sixCardGrid", sixCardGrid);
}

void NRVSeePaysTable::UpdateColumnDisplay() {
    ScrollingSeePaysTable::UpdateColumnDisplay();
    const PayColumn bonus = Columns().back();
    std::vector<PayGrid::Row> rows;
    for (const HandResultType result : BonusOnlyResultsOf(*activePaytable))
        rows.push_back({result, activePaytable->GetHandName(result), {CellText(result, bonus)}});
    sixCardGrid->Show({{bonus.head}}, rows, "SIX CARDS");
}

}  // namespace casino::poker
