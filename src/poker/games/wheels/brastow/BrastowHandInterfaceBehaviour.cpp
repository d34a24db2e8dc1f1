#include "poker/games/wheels/brastow/BrastowHandInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/ui/Label.h"
#include "foundation/Instance.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/wheels/brastow/BrastowAwards.h"

namespace casino::poker {

REGISTER_COMPONENT(BrastowHandInterfaceBehaviour);

void BrastowHandInterfaceBehaviour::Describe(engine::Fields& fields) {
    ZephrinNoSplitHandInterfaceBehaviour::Describe(fields);
    fields("wheelSpinImage", wheelSpinImage)("spinSign", spinSign)("awardBadge", awardBadge);
}

void BrastowHandInterfaceBehaviour::OnEnable() {
    ZephrinNoSplitHandInterfaceBehaviour::OnEnable();
    Listen(On<PublicMessage::DealEvaluationReceived>(),
           [this](HandResultType dealt) { wheelSpinImage->SetActive(ShouldShowWheelSpin(dealt)); });
}

bool BrastowHandInterfaceBehaviour::ShouldShowWheelSpin(HandResultType result) const {
    return Instance<CindrelDealingSystem>()->EarnsSpin(GetHandIndex(), result);
}

void BrastowHandInterfaceBehaviour::ShowFinalEvaluation(HandResultType result) {
    ZephrinNoSplitHandInterfaceBehaviour::ShowFinalEvaluation(result);
    if (!ShouldShowWheelSpin(result)) return;
    handIndicatorObject->SetActive(false);
    spinSign->SetActive(true);
}

void BrastowHandInterfaceBehaviour::HideHandIndicator() {
    ZephrinNoSplitHandInterfaceBehaviour::HideHandIndicator();
    wheelWin.reset();
    // A hold hides the plate too, but the hand would still spin.
    if (GameStateManagerBehaviour::GetState() != GameStateType::WaitingForDraw)
        wheelSpinImage->SetActive(false);
    awardBadge->Object().SetActive(false);
}

void BrastowHandInterfaceBehaviour::ShowWheelWin(int award, std::string_view name) {
    wheelWin = {award, engine::TheWorld().Now()};
    awardBadge->SetText(name);
    // A multiplier waits in the small wheel's place.
    wheelSpinImage->SetActive(!IsMultiplierAward(award));
    ShowHandIndicator();
}

void BrastowHandInterfaceBehaviour::OnFrame() {
    ZephrinNoSplitHandInterfaceBehaviour::OnFrame();
    if (!wheelWin) return;
    constexpr int badgeSeconds = 6, secondsPerTurn = 2;
    const double now = engine::TheWorld().Now();
    const auto second = static_cast<int64_t>(now - wheelWin->time);
    awardBadge->Object().SetActive(second < badgeSeconds && second % 2 == 0);
    // By the clock, so that all hands change together.
    if (second >= badgeSeconds + secondsPerTurn && !IsMultiplierAward(wheelWin->award))
        SetFlasherState(static_cast<int64_t>(now / secondsPerTurn) % 2 == 0);
}

void BrastowHandInterfaceBehaviour::SetFlasherState(bool showsPrize) {
    handIndicatorLabel->SetText(showsPrize ? "Wheel Win" : SetHandIndicatorLabel(GetHand().GetResult()));
    winIndicatorLabel->SetText(showsPrize ? WinText(wheelWin->award, GetMultiplier(), WinTextForm::WinFirst)
                                          : WinText(Winnings, GetMultiplier(), winText));
}

}  // namespace casino::poker
