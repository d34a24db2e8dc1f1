#include "poker/games/bonuses/yarrowen/WinSummary.h"

#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"

namespace casino::poker {

REGISTER_COMPONENT(WinSummary);

void WinSummary::Describe(engine::Fields& fields) {
    fields("table", table)("boxes", containers)("total", totalLabel)("grid", pays)("meadow", meadow);
}

void WinSummary::Clear() {
    counted.clear();
    total = 0;
    for (const auto& container : containers) container->Object().SetActive(false);
    totalLabel->SetText("");
    pays->Object().SetActive(true);
    meadow->SetActive(false);
}

void WinSummary::Add(HandResultType result, int win) {
    if (win <= 0) return;
    const auto place =
        static_cast<size_t>(std::ranges::find(counted, result, &Counted::result) - counted.begin());
    if (place == counted.size()) counted.push_back({result});
    const int hands = ++counted[place].hands;
    if (place < containers.size()) containers[place]->updateText(result, win, hands);

    total += win;
    totalLabel->SetText(CreditsText(total));
    engine::Punch(totalLabel->Object(), 0.25f, 0.3f);
    pays->Object().SetActive(false);
    meadow->SetActive(true);
}

void WinSummary::ShowPays(const Paytable& paytable, int stake) {
    std::vector<PayGrid::Row> rows;
    for (const PaytableValue& row : paytable.GetValues(table)) {
        const std::string pay =
            stake > 0 ? CreditsText(paytable.CalculateWinnings(row.eval, stake, table)) : "–";
        rows.push_back({row.eval, paytable.GetHandName(row.eval), {pay}});
    }
    pays->Show({{"BET " + std::to_string(stake)}}, rows, paytable.GetGameName());
}

}  // namespace casino::poker
