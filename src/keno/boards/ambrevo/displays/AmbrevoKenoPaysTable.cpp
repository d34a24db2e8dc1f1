#include "keno/boards/ambrevo/displays/AmbrevoKenoPaysTable.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "keno/boards/ambrevo/round/AmbrevoKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(AmbrevoKenoPaysTable);

void AmbrevoKenoPaysTable::Describe(engine::Fields& fields) {
    fields("picks", picks)("hitTexts", hitTexts)("paysTexts", paysTexts);
}

void AmbrevoKenoPaysTable::PopulatePaysTexts(int bet) const {
    size_t line = 0;
    for (int hits = 1; hits <= picks; ++hits) {
        const int pay = AmbrevoKenoGame::GetPay(picks, hits, bet);
        if (pay == 0) continue;
        hitTexts.at(line)->SetText(std::to_string(hits));
        paysTexts.at(line++)->SetText(engine::Grouped(pay));
    }
}

}  // namespace casino::keno
