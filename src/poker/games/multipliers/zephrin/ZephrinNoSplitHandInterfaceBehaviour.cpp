#include "poker/games/multipliers/zephrin/ZephrinNoSplitHandInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "engine/ui/Picture.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

REGISTER_COMPONENT(ZephrinNoSplitHandInterfaceBehaviour);

void ZephrinNoSplitHandInterfaceBehaviour::Describe(engine::Fields& fields) {
    StandardNoSplitHandInterfaceBehaviour::Describe(fields);
    fields("indicatorColors", indicatorColors);
}

void ZephrinNoSplitHandInterfaceBehaviour::ShowStandardEvaluation(HandResultType result) {
    Send<PublicMessage::SelectWinIndicator>({result, GetHandIndex()});
    BaseShowStandardEvaluation(result);
}

void ZephrinNoSplitHandInterfaceBehaviour::SetCurrentHandIndicator(int iIndex) {
    if (iIndex < 1 || iIndex > std::ssize(indicatorColors)) return;
    handIndicatorObject->Need<engine::Picture>().style.tint = indicatorColors[iIndex - 1];
}

}  // namespace casino::poker
