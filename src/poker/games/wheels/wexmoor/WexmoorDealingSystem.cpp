#include "poker/games/wheels/wexmoor/WexmoorDealingSystem.h"

#include "engine/core/Fields.h"
#include "poker/features/wheel/CindrelWinDisplay.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(WexmoorDealingSystem);

namespace {

constexpr int minorAmount = 0, majorAmount = 1;

}  // namespace

void WexmoorDealingSystem::Describe(engine::Fields& fields) {
    CindrelDealingSystem::Describe(fields);
    fields("meters", meters);
}

std::vector<WheelPrize> WexmoorDealingSystem::GetPrizes() const {
    return {{500, 18}, {200, 11}, {275, 8},  {minorAmount, 3}, {250, 10}, {600, 12},
            {375, 26}, {750, 8},  {175, 10}, {majorAmount, 1}, {225, 9}};
}

std::optional<MajorMinorProgressive> WexmoorDealingSystem::JackpotOf(int amount) {
    if (amount > majorAmount) return std::nullopt;
    return amount == majorAmount ? MajorMinorProgressive::Major : MajorMinorProgressive::Minor;
}

std::string WexmoorDealingSystem::NameOfPrize(int amount) const {
    if (!JackpotOf(amount)) return CindrelDealingSystem::NameOfPrize(amount);
    return amount == majorAmount ? "MAJOR" : "MINOR";
}

void WexmoorDealingSystem::BeginDealing() {
    CindrelDealingSystem::BeginDealing();
    hasWonJackpot = false;
    MajorMinorProgressiveCoordinator::instance->Controller().OnDeal();
}

CindrelDealingSystem::Award WexmoorDealingSystem::SpinPressed(int hand, int amount) {
    const std::optional<MajorMinorProgressive> level = JackpotOf(amount);
    if (!level) return CindrelDealingSystem::SpinPressed(hand, amount);

    auto& jackpots = MajorMinorProgressiveCoordinator::instance->Controller();
    Award award = CindrelDealingSystem::SpinPressed(hand, jackpots.GetValue(*level));
    award.afterWin = "Jackpot";
    hasWonJackpot = true;
    // The meter must not give the prize away before the wheel does.
    meters->SetLock(true);
    jackpots.ResetProgressive(*level);
    return award;
}

void WexmoorDealingSystem::SetStateCollectWinnings() {
    if (const int spinWin = GameStateManagerBehaviour::GetGameSpecificWinnings(); spinWin > 0)
        CindrelWinDisplay::instance->PrepareToRollUp(spinWin, hasWonJackpot);
    CindrelDealingSystem::SetStateCollectWinnings();
}

}  // namespace casino::poker
