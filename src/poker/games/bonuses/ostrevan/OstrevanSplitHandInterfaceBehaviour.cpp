#include "poker/games/bonuses/ostrevan/OstrevanSplitHandInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/bonuses/ostrevan/OstrevanPaytable.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanSplitHandInterfaceBehaviour);

void OstrevanSplitHandInterfaceBehaviour::Describe(engine::Fields& fields) {
    StandardNoSplitHandInterfaceBehaviour::Describe(fields);
    fields("bonusBackground", bonusBackground)("seal", seal)("sealAmount", sealAmount);
}

bool OstrevanSplitHandInterfaceBehaviour::IsBonusResult(HandResultType result) const {
    return Bet == BonusManager::bonusStake && BonusManager::IsFourOfAKind(result);
}

void OstrevanSplitHandInterfaceBehaviour::ShowStandardEvaluation(HandResultType result) {
    StandardNoSplitHandInterfaceBehaviour::ShowStandardEvaluation(result);
    ShowIndicator(result);
}

void OstrevanSplitHandInterfaceBehaviour::ShowWinnings(HandResultType result, int iWinnings) {
    StandardNoSplitHandInterfaceBehaviour::ShowWinnings(result, iWinnings);
    ShowIndicator(result);
}

void OstrevanSplitHandInterfaceBehaviour::ShowIndicator(HandResultType result) {
    const bool isBonus = IsBonusResult(result);
    auto& plate = handIndicatorObject->Need<engine::Picture>();
    if (plainBackground.empty()) plainBackground = plate.Name();
    plate.SetName(isBonus ? bonusBackground : plainBackground);
    if (!seal) return;
    seal->SetActive(isBonus);
    const GameType type = GameStateManagerBehaviour::GetActivePaytable()->GetGameType();
    sealAmount->SetText("+" + CreditsText(OstrevanPaytable::FourOfAKindBonus(result, type)));
}

void OstrevanSplitHandInterfaceBehaviour::HideHandIndicator() {
    StandardNoSplitHandInterfaceBehaviour::HideHandIndicator();
    if (seal) seal->SetActive(false);
}

}  // namespace casino::poker
