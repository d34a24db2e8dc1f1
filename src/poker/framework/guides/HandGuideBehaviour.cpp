#include "poker/framework/guides/HandGuideBehaviour.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"

namespace casino::poker {

REGISTER_COMPONENT(NoSplitHandGuideBehaviour);
REGISTER_COMPONENT(SplitBetHandGuideBehaviour);

namespace {

// Hands without a bet do not make a split.
bool IsSplit(const HandGuideBetInfo& bets) { return bets.Bets.size() > 1 && bets.Bets.front() > 0; }

}  // namespace

void HandGuideBehaviour::Describe(engine::Fields& fields) {
    fields("hand", Hand)("name", handLabel)("pay", equalLabel)("single", equalBG);
}

void HandGuideBehaviour::Initialise(HandResultType result, std::string_view name) {
    Hand = result;
    if (handLabel) handLabel->SetText(name);
}

std::string HandGuideBehaviour::PayText(const Paytable& paytable, int stake, PaytableType table) const {
    return std::to_string(int64_t{multiplier} * paytable.CalculateWinnings(Hand, stake, table));
}

void NoSplitHandGuideBehaviour::UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable,
                                               PaytableType table) {
    if (!IsSplit(bets)) equalLabel->SetText(PayText(paytable, bets.CalculateBets.back(), table));
}

void SplitBetHandGuideBehaviour::Describe(engine::Fields& fields) {
    HandGuideBehaviour::Describe(fields);
    fields("split", splitBG)("lowPay", lowBetLabel)("highPay", highBetLabel);
}

void SplitBetHandGuideBehaviour::UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable,
                                                PaytableType table) {
    const bool isSplit = IsSplit(bets);
    if (equalBG) equalBG->SetActive(!isSplit);
    if (splitBG) splitBG->SetActive(isSplit);
    if (const auto& label = isSplit ? highBetLabel : equalLabel)
        label->SetText(PayText(paytable, bets.CalculateBets.back(), table));
    if (isSplit && lowBetLabel) lowBetLabel->SetText(PayText(paytable, bets.CalculateBets.front(), table));
}

}  // namespace casino::poker
