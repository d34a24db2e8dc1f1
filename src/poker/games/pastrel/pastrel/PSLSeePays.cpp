#include "poker/games/pastrel/pastrel/PSLSeePays.h"

#include "poker/games/pastrel/pastrel/PSLHandBettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLSeePays);

std::vector<int> PSLSeePays::BetSteps() const {
    std::vector<int> steps = SeePaysTable::BetSteps();
    for (int coin = 0; coin < PSLHandBettingSystem::Current().MultiplyMax; ++coin)
        steps.push_back(steps.back() + 1);
    return steps;
}

int PSLSeePays::OpeningBet() const {
    return SeePaysTable::OpeningBet() + PSLHandBettingSystem::Current().GetMultiplyBet();
}

}  // namespace casino::poker
