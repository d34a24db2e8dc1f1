#include "poker/features/manyhands/KM100HandInterface.h"

#include "engine/core/Fields.h"
#include "poker/features/manyhands/KM100_WinIndicatorController.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100HandInterface);

engine::Color KM100HandInterface::GetResultColor(HandResultType result) const {
    return KM100_WinIndicatorController::GetIndicatorColor(result);
}

void KM100HandInterface::LightWinningCards(HandResultType result) {
    constexpr engine::Color lost{104, 118, 138};
    if (GetHandIndex() == 0) return ColoredBGNoBetHandInterfaceBehaviour::LightWinningCards(result);
    TintCards(result == HandResultType::Nothing ? lost : Lerp(engine::white, GetResultColor(result), 0.36f));
}

void KM100HandInterface::HideHandIndicator() {
    TintCards(engine::white);
    ColoredBGNoBetHandInterfaceBehaviour::HideHandIndicator();
}

void KM100HandInterface::TintCards(engine::Color tint) const {
    for (const auto& card : cardSprites) card->style.tint = tint;
}

}  // namespace casino::poker
