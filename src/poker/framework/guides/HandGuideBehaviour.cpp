#include "poker/framework/guides/HandGuideBehaviour.h"

#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"
#include "poker/framework/guides/ResultName.h"

namespace casino::poker {

void HandGuideBehaviour::Describe(engine::Fields& fields) {
    fields("result", Hand)("name", handLabel)("pay", equalLabel)("single", equalBG);
}

void HandGuideBehaviour::Initialise(HandResultType result, std::string_view name) {
    Hand = result;
    if (handLabel) ShowResultName(*handLabel, name);
}

std::string HandGuideBehaviour::PayText(const Paytable& paytable, int stake, PaytableType table) const {
    return CreditsText(int64_t{multiplier} * paytable.CalculateWinnings(Hand, stake, table));
}

}  // namespace casino::poker
