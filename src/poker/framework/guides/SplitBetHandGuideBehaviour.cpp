#include "poker/framework/guides/SplitBetHandGuideBehaviour.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"

namespace casino::poker {

REGISTER_COMPONENT(SplitBetHandGuideBehaviour);

void SplitBetHandGuideBehaviour::Describe(engine::Fields& fields) {
    HandGuideBehaviour::Describe(fields);
    fields("split", splitBG)("lowPay", lowBetLabel)("highPay", highBetLabel);
}

void SplitBetHandGuideBehaviour::UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable,
                                                PaytableType table) {
    const bool isSplit = highBetLabel && IsSplit(bets);
    if (equalBG) equalBG->SetActive(!isSplit);
    if (splitBG) splitBG->SetActive(isSplit);
    if (const auto& label = isSplit ? highBetLabel : equalLabel)
        label->SetText(PayText(paytable, bets.CalculateBets.back(), table));
    if (isSplit && lowBetLabel) lowBetLabel->SetText(PayText(paytable, bets.CalculateBets.front(), table));
}

}  // namespace casino::poker
