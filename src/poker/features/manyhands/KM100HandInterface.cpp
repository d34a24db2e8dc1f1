#include "poker/features/manyhands/KM100HandInterface.h"

#include "poker/features/manyhands/KM100_WinIndicatorController.h"
#include "poker/framework/dealing/Hand.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100HandInterface);

namespace {

// From 0 for a hand that gets its stake back, to 1 for four of a kind and more.
float StrengthOf(int win, int stake) {
    constexpr float greatWin = 25;
    const float times = static_cast<float>(win) / static_cast<float>(std::max(stake, 1));
    return std::log(std::clamp(times, 1.0f, greatWin)) / std::log(greatWin);
}

}  // namespace

engine::Color KM100HandInterface::GetResultColor(HandResultType result) const {
    return KM100_WinIndicatorController::GetIndicatorColor(result);
}

void KM100HandInterface::LightWinningCards(HandResultType result) {
    constexpr engine::Color lost{104, 118, 138};
    if (GetHandIndex() == 0) return ColoredBGNoBetHandInterfaceBehaviour::LightWinningCards(result);
    if (result == HandResultType::Nothing) return TintCards(lost);
    const float strength = StrengthOf(GetHand().PayFor(result), GetHand().GetStake());
    ResultSprite->Object().alpha = std::lerp(0.35f, 1.0f, strength);
    TintCards(Lerp(engine::white, GetResultColor(result), 0.3f * strength * strength));
}

void KM100HandInterface::HideHandIndicator() {
    TintCards(engine::white);
    ColoredBGNoBetHandInterfaceBehaviour::HideHandIndicator();
}

void KM100HandInterface::TintCards(engine::Color tint) const {
    for (const auto& card : cardSprites) card->style.tint = tint;
}

}  // namespace casino::poker
