#include "poker/framework/views/ColoredBGNoBetHandInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

REGISTER_COMPONENT(ColoredBGNoBetHandInterfaceBehaviour);

void ColoredBGNoBetHandInterfaceBehaviour::Describe(engine::Fields& fields) {
    HandInterfaceBehaviour::Describe(fields);
    fields("ResultSprite", ResultSprite);
}

void ColoredBGNoBetHandInterfaceBehaviour::ShowResult(HandResultType result) {
    ResultSprite->Object().SetActive(true);
    ResultSprite->style.tint = GetResultColor(result);
    LightWinningCards(result);
}

void ColoredBGNoBetHandInterfaceBehaviour::HideHandIndicator() {
    ResultSprite->Object().SetActive(false);
    HandInterfaceBehaviour::HideHandIndicator();
    Send<PublicMessage::HideAllWinIndicators>();
}

}  // namespace casino::poker
