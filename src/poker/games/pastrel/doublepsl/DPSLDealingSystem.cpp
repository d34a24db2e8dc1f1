#include "poker/games/pastrel/doublepsl/DPSLDealingSystem.h"

#include "engine/core/Random.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/pastrel/doublepsl/DPSLHand.h"

namespace casino::poker {

REGISTER_COMPONENT(DPSLDealingSystem);

void DPSLDealingSystem::OnEnable() {
    PSLDealingSystem::OnEnable();
    ListenTo<PublicMessage::DPSLPickMultiplier>(&DPSLDealingSystem::OnDPSLPickMultiplier);
    ListenTo<PublicMessage::DPSLRFOnDeal>(&DPSLDealingSystem::OnRFOnDeal);
}

void DPSLDealingSystem::BeginDealing() {
    PSLDealingSystem::BeginDealing();
    if (PlaysForDraw()) GetHand(0).Need<DPSLHand>().CheckForRFOnDeal();
}

void DPSLDealingSystem::PickMultiplier() {
    PSLDealingSystem::PickMultiplier();
    if (!PlaysForDraw()) return;
    const int drawn = GenerateMultiplier();
    multiplyDraw = drawn > 1 ? drawn : 0;
}

bool DPSLDealingSystem::UsePicks() {
    const std::optional<int> picked = pickedDraw.Get();
    if (picked && PlaysForDraw()) multiplyDraw = *picked;
    return PSLDealingSystem::UsePicks() || picked;
}

// No draw follows a dealt royal flush, so the draw's multiplier comes with the deal.
void DPSLDealingSystem::OnRFOnDeal(bool isRoyal) {
    if (!isRoyal) return;
    if (multiply > 1)
        multiply = royalMultiplier;
    else if (multiplyDraw > 0)
        multiply = std::exchange(multiplyDraw, 0);
}

void DPSLDealingSystem::BeginDrawing() {
    PSLDealingSystem::BeginDrawing();
    if (multiplyDraw > 0) multiplyDrawCard = ChooseDrawCard();
}

// One of the cards that are drawn, but never the last of several.
int DPSLDealingSystem::ChooseDrawCard() const {
    std::vector<int> open;
    for (int slot = 0; slot < cardsInHand; ++slot)
        if (GetHand(0).CanDraw(slot)) open.push_back(slot);
    // The random number is drawn at every speed, so that the speed changes no later card.
    const int chosen = engine::TheRandom().Range(0, static_cast<int>(open.size()) - 1);
    return open.empty() || GameStateManagerBehaviour::IsTurboSpeed() ? 0 : open[chosen];
}

void DPSLDealingSystem::BeforeCard(const DealCardRequest& card) {
    PSLDealingSystem::BeforeCard(card);
    if (!IsDrawing() || multiplyDraw == 0 || card.Hand != 0 || card.Card != multiplyDrawCard) return;
    Lock(*this);
    Send<PublicMessage::DPSLTriggerMultiplier>({multiplyDraw, card.Card});
}

void DPSLDealingSystem::ClearPicks() {
    PSLDealingSystem::ClearPicks();
    pickedDraw.Clear();
}

void DPSLDealingSystem::ResetMultiplier() {
    PSLDealingSystem::ResetMultiplier();
    multiplyDraw = 0;
}

}  // namespace casino::poker
