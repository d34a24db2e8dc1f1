#include "poker/framework/guides/SplitSideCatBetHeader.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"

namespace casino::poker {

REGISTER_COMPONENT(SplitSideCatBetHeader);

void SplitSideCatBetHeader::Describe(engine::Fields& fields) {
    fields("split", split)("single", nonSplit);
    fields("bet", nonSplitBetLabel)("lowBet", lowerBetLabel)("highBet", higherBetLabel);
}

void SplitSideCatBetHeader::SetBet(int lower, int higher) {
    split->SetActive(lower != higher);
    nonSplit->SetActive(lower == higher);
    nonSplitBetLabel->SetText(std::to_string(lower));
    lowerBetLabel->SetText(std::to_string(lower));
    higherBetLabel->SetText(std::to_string(higher));
}

}  // namespace casino::poker
