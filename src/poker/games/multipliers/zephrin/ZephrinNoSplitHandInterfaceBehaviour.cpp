#include "poker/games/multipliers/zephrin/ZephrinNoSplitHandInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "engine/ui/Picture.h"
#include "poker/framework/round/Records.h"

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

void ZephrinNoSplitHandInterfaceBehaviour::BaseEnable() {
    StandardNoSplitHandInterfaceBehaviour::BaseEnable();
    SetAlphas(1, 1);
}

void ZephrinNoSplitHandInterfaceBehaviour::BaseDisable() {
    StandardNoSplitHandInterfaceBehaviour::BaseDisable();
    SetAlphas(0.8f, 0.55f);
}

void ZephrinNoSplitHandInterfaceBehaviour::SetAlphas(float ofHand, float ofCards) {
    Object().effect.alpha = ofHand;
    for (const auto& card : cardSprites) card->Object().alpha = ofCards;
}

}  // namespace casino::poker
