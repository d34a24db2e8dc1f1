#include "poker/framework/guides/NoSplitHandGuideBehaviour.h"

#include "engine/ui/Label.h"

namespace casino::poker {

REGISTER_COMPONENT(NoSplitHandGuideBehaviour);

void NoSplitHandGuideBehaviour::UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable,
                                               PaytableType table) {
    if (!IsSplit(bets)) equalLabel->SetText(PayText(paytable, bets.CalculateBets.back(), table));
}

}  // namespace casino::poker
