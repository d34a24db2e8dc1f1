#include "poker/features/pays/BonusStepSeePays.h"

#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

std::vector<int> BonusStepSeePays::BetSteps() const {
    std::vector<int> steps = SeePaysTable::BetSteps();
    steps.push_back(BettingSystem::instance->GetMaximumBetPerHand(true));
    return steps;
}

int BonusStepSeePays::OpeningBet() const { return BettingSystem::instance->GetCurrentBetIncludingBonus(0); }

}  // namespace casino::poker
