#include "poker/framework/guides/PaytableTestingTable.h"

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(PaytableTestingTable);

void PaytableTestingTable::Describe(engine::Fields& fields) {
    fields("grid", grid)("title", paytableInfoText);
}

void PaytableTestingTable::BuildPaytableTable(const Paytable& paytable) {
    paytableInfoText->SetText(fmt::format("{} - {} - {} - {}%", engine::EnumName(paytable.GetGameType()),
                                          engine::EnumName(paytable.family), paytable.heading,
                                          paytable.percentage));
    const BettingSystem& model = *BettingSystem::instance;
    std::vector<int> bets;
    std::vector<PayGrid::Column> columns;
    for (int bet = 1; bet <= model.MaximumBetPerHand; ++bet) {
        bets.push_back(bet);
        columns.push_back({fmt::format("<b>Bet {}</b>", bet)});
    }
    if (model.BonusBetPerHand > 0) {
        bets.push_back(model.GetMaximumBetPerHand(true));
        columns.push_back({fmt::format("<b>Bonus Bet {}</b>", bets.back()), 1.4f});
    }

    std::vector<PayGrid::Row> rows;
    for (const PaytableValue& value : paytable.GetValues()) {
        rows.push_back({value.eval, paytable.GetHandName(value.eval), {}});
        for (const int bet : bets)
            rows.back().cells.push_back(std::to_string(paytable.CalculateWinnings(value.eval, bet)));
    }
    grid->Show(columns, rows, "<b>Eval</b>");
}

}  // namespace casino::poker
