#include "poker/games/bonuses/yarrowen/YarrowenSplitHandInterfaceBehaviour.h"

#include "engine/ui/Label.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(YarrowenSplitHandInterfaceBehaviour);

void YarrowenSplitHandInterfaceBehaviour::SetCurrentBet(int iBet) {
    StandardSplitHandInterfaceBehaviour::SetCurrentBet(iBet);
    UpdateText();
}

void YarrowenSplitHandInterfaceBehaviour::SetCurrentBetOnDeal(int iBet) {
    DealBet = iBet;
    UpdateText();
}

void YarrowenSplitHandInterfaceBehaviour::UpdateText() {
    betIndicatorText->SetText(std::to_string(DealBet + Bet));
}

void YarrowenSplitHandInterfaceBehaviour::ShowHandIndicator() {
    const bool isDealWin = DealBet > 0 && GameStateManagerBehaviour::GetState() == GameStateType::Dealing;
    handIndicatorObject->Need<engine::Picture>().SetName(isDealWin ? "yarrowen/result-deal" : goldResult);
    StandardSplitHandInterfaceBehaviour::ShowHandIndicator();
}

bool YarrowenSplitHandInterfaceBehaviour::ToggleHold(int iCardIndex, const Card& card) {
    DealingSystem& dealer = *DealingSystem::instance;
    for (const auto& hand : dealer.Hands) hand->GetInterface().HideHandIndicator();
    for (int slot = 0; slot < cardsInHand; ++slot)
        if (GetHand().CanDraw(slot)) dealer.HideOtherHands(slot);
    return StandardSplitHandInterfaceBehaviour::ToggleHold(iCardIndex, card);
}

}  // namespace casino::poker
