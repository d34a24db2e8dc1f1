#include "poker/games/multipliers/vantrel/VantrelEventListener.h"

#include <fmt/ranges.h>

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/games/multipliers/vantrel/VantrelAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(VantrelEventListener);

void VantrelEventListener::Describe(engine::Fields& fields) {
    ZephrinEventListener::Describe(fields);
    fields("betMaxHint", betMaxPulseGraphic);
}

std::string VantrelEventListener::getMultiplierQueueForSeePays(GameFamily gameFamily, int handCount,
                                                               HandResultType result) {
    const std::vector<int> streak = VantrelStreak(gameFamily, handCount, result);
    return streak.empty() ? "1X" : fmt::format("{}X", fmt::join(streak, "X, "));
}

void VantrelEventListener::GetSavedMultipliers() {
    ZephrinEventListener::GetSavedMultipliers();
    onBonusBetChanges(BettingSystem::instance->IsBonusBetActive());
}

void VantrelEventListener::onBonusBetChanges(bool beEnabled) {
    ZephrinEventListener::onBonusBetChanges(beEnabled);
    betMaxPulseGraphic->SetActive(!beEnabled);
    if (!beEnabled) RemoveCurrentMultipliers();
    for (int hand = 0; hand < hands; ++hand) RackOf(hand).SetFrozen(!beEnabled);
}

void VantrelEventListener::dealMultipliers() {
    if (BettingSystem::instance->IsBonusBetActive()) UpdateMultiplierQueues();
}

void VantrelEventListener::UpdateMultiplierQueues() {
    int largest = 1;
    for (int hand = 0; hand < hands; ++hand) {
        const std::span queue = WaitingFor(hand);
        const int multiplier = queue.front();
        std::shift_left(queue.begin(), queue.end(), 1);
        queue.back() = 1;
        DealingSystem::instance->SetHandMultiplier(hand, multiplier);
        RackOf(hand).Advance(multiplier, queue, 0.4f);
        largest = std::max(largest, multiplier);
    }
    VantrelAudioManager::Get().PlayMultiplierSlide(largest);
}

void VantrelEventListener::onFinalEvaluationReceived(HandResultType result) {
    const int hand = currentHandIndex++;
    if (!BettingSystem::instance->IsBonusBetActive()) return;
    const std::vector<int> streak = VantrelStreak(family, hands, result);
    if (streak.empty()) return;
    if (QueueExistsAtIndex(hand))
        MaxOutMultipliersAtIndex(hand);
    else
        AddNewMultiplierQueue(hand, streak);
}

void VantrelEventListener::AddNewMultiplierQueue(int handIndex, const std::vector<int>& streak) {
    std::ranges::copy(streak, WaitingFor(handIndex).begin());
    RackOf(handIndex).ShowWaiting(WaitingFor(handIndex));
    VantrelAudioManager::Get().PlayMultiplierAppears();
}

void VantrelEventListener::MaxOutMultipliersAtIndex(int handIndex) {
    bool isRaised = false;
    for (int& multiplier : WaitingFor(handIndex))
        if (multiplier > 1) isRaised |= std::exchange(multiplier, highestMultiplier) != highestMultiplier;
    if (!isRaised) return;
    RackOf(handIndex).ShowWaiting(WaitingFor(handIndex));
    VantrelAudioManager::Get().PlayMultiplierIncrease();
    RackOf(handIndex).PlayFirework();
}

}  // namespace casino::poker
