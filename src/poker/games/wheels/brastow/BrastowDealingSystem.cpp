#include "poker/games/wheels/brastow/BrastowDealingSystem.h"

#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/wheels/brastow/BrastowAwards.h"
#include "poker/games/wheels/brastow/BrastowHandInterfaceBehaviour.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(BrastowDealingSystem);
REGISTER_COMPONENT(BrastowEventListener);

HandResultType BrastowDealingSystem::GetActivatingResult() {
    const bool isWild = AreDeucesWild(GameStateManagerBehaviour::GetActivePaytable()->GetGameType());
    return isWild ? HandResultType::StraightFlush : HandResultType::FullHouse;
}

std::vector<WheelPrize> BrastowDealingSystem::GetPrizes() const {
    // The wheel is labelled before there is a table, and every table has the same awards.
    const Paytable* table = GameStateManagerBehaviour::GetActivePaytable();
    return BrastowAwards(table ? table->family : GameFamily::F0SF4, static_cast<int>(Hands.size()));
}

std::string BrastowDealingSystem::NameOfPrize(int amount) const {
    return std::to_string(amount) + (IsMultiplierAward(amount) ? "X" : "");
}

int BrastowDealingSystem::pickSegmentAmount() {
    return forcedPrize->Get().value_or(WeightedValuePicker(GetPrizes()).GetValue().amount);
}

void BrastowDealingSystem::SetStateCollectWinnings() {
    forcedPrize->Take();
    CindrelDealingSystem::SetStateCollectWinnings();
}

BrastowDealingSystem::Award BrastowDealingSystem::SpinPressed(int hand, int amount) {
    GetHand(hand).Need<BrastowHandInterfaceBehaviour>().HideSpinSign();
    if (IsMultiplierAward(amount)) return {0, "NEXT " + NameOfPrize(amount), ""};
    const int multiplier = GetHandMultiplier(hand);
    return {amount * multiplier, WinText(amount, multiplier, WinTextForm::WinFirst), ""};
}

void BrastowDealingSystem::SpinCompleted(int hand, int amount) {
    if (IsMultiplierAward(amount)) Send<PublicMessage::BrastowMultiplierWin>(amount);
    GetHand(hand).Need<BrastowHandInterfaceBehaviour>().ShowWheelWin(amount, NameOfPrize(amount));
}

void BrastowDealingSystem::PlayWinSound(int, HandResultType result) {
    ResultSounds::PlayWinSoundFromResult(result);
}

void BrastowEventListener::OnEnable() {
    ZephrinEventListener::OnEnable();
    ListenTo<PublicMessage::BrastowMultiplierWin>(&BrastowEventListener::OnBrastowMultiplierWin);
}

}  // namespace casino::poker
