#include "poker/features/bonus/BonusResultView.h"

#include "engine/core/Fields.h"
#include "poker/cards/HandResults.h"
#include "poker/features/bonus/BonusOnlyResults.h"

namespace casino::poker {

REGISTER_COMPONENT(BonusResultView);

void BonusResultView::Describe(engine::Fields& fields) {
    StandardNoSplitHandInterfaceBehaviour::Describe(fields);
    fields("plate", plate);
}

void BonusResultView::ShowStandardEvaluation(HandResultType result) {
    LayPlate(result);
    StandardNoSplitHandInterfaceBehaviour::ShowStandardEvaluation(result);
}

void BonusResultView::ShowWinnings(HandResultType result, int iWinnings) {
    LayPlate(result);
    StandardNoSplitHandInterfaceBehaviour::ShowWinnings(result, iWinnings);
}

std::string_view BonusResultView::SetHandIndicatorLabel(HandResultType result) const {
    const std::string_view label = StandardNoSplitHandInterfaceBehaviour::SetHandIndicatorLabel(result);
    return label.empty() ? GetHandName(result) : label;
}

void BonusResultView::LayPlate(HandResultType result) {
    handIndicatorObject->Need<engine::Picture>().SetName(IsBonusOnlyResult(result) ? BonusPlateFor(result)
                                                                                   : plate);
}

}  // namespace casino::poker
