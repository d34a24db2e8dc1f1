#include "poker/games/pastrel/pastrel/PSLDealingSystem.h"

#include "engine/core/Random.h"
#include "poker/games/pastrel/pastrel/PSLHandBettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLDealingSystem);

void PSLDealingSystem::OnEnable() {
    DealingSystem::OnEnable();
    ListenTo<PublicMessage::PSLStartYarrowen>(&PSLDealingSystem::OnStartYarrowen);
    ListenTo<PublicMessage::PSLPickMultiplier>(&PSLDealingSystem::OnPickMultiplier);
    ListenTo<Message::ResetAnyBetButtonPressed>(&PSLDealingSystem::ResetMultiplier);
}

void PSLDealingSystem::BeginDealing() {
    DealingSystem::BeginDealing();
    multiplyBet = PSLHandBettingSystem::Current().GetMultiplyBet();
    if (multiplyBet > 0 && !UsePicks()) PickMultiplier();
}

bool PSLDealingSystem::UsePicks() {
    const std::optional<int> picked = pickedMultiply.Get();
    if (!picked) return false;
    multiply = *picked;
    multiplyCard = cardsInHand - 1;
    return true;
}

void PSLDealingSystem::PickMultiplier() {
    multiply = GenerateMultiplier();
    multiplyCard = engine::TheRandom().Range(0, cardsInHand - 1);
}

int PSLDealingSystem::GenerateMultiplier() const {
    return GetLadder().MultiplierFor(engine::TheRandom().Range(0, MultiplierLadder::rolls));
}

void PSLDealingSystem::BeforeCard(const DealCardRequest& card) {
    if (!IsDealing() || multiply == 1 || card.Card != multiplyCard) return;
    Lock(*this);
    Send<PublicMessage::PSLTriggerMultiplier>({multiply, card.Card});
}

void PSLDealingSystem::ResetMultiplier() {
    multiply = 1;
    ClearPicks();
    SetHandMultiplier(1);
    Send<PublicMessage::PSLResetMultiplier>(1);
}

}  // namespace casino::poker
