#include "poker/games/bonuses/ismeral/IsmeralPays.h"

#include <algorithm>

#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/bonuses/ismeral/IsmeralBonusManager.h"

namespace casino::poker {

REGISTER_COMPONENT(IsmeralSeePays);
REGISTER_COMPONENT(IsmeralSingleHandTable);

namespace {

constexpr int freeGameStake = 5;

}  // namespace

std::vector<int> IsmeralSeePays::BetSteps() const {
    return IsmeralBonusManager::InBonus() ? std::vector{freeGameStake} : SeePaysTable::BetSteps();
}

std::vector<SeePaysTable::PayColumn> IsmeralSeePays::Columns() const {
    std::vector<PayColumn> columns = SeePaysTable::Columns();
    if (IsmeralBonusManager::InBonus()) columns.erase(columns.begin(), columns.end() - 1);
    return columns;
}

void IsmeralSingleHandTable::OnWake() {
    OBR_GameSeePays::OnWake();
    instance = this;
}

void IsmeralSingleHandTable::SetBonus(bool isOn) {
    isInBonus = isOn;
    UpdateColumnDisplay();
    ShowBet();
}

std::vector<SeePaysTable::PayColumn> IsmeralSingleHandTable::Columns() const {
    std::vector<PayColumn> columns = SeePaysTable::Columns();
    if (isInBonus) columns.erase(columns.begin(), columns.end() - 1);
    return columns;
}

void IsmeralSingleHandTable::UpdateBet() {
    walking.Stop();
    if (activePaytable) walking = Start(WalkTo(BettingSystem::instance->GetCurrentBet(0)));
}

engine::Routine IsmeralSingleHandTable::WalkTo(int target) {
    while (Bet != target) {
        Bet = std::min(Bet + 1, target);
        ShowBet();
        co_await engine::Seconds(0.08);
    }
}

}  // namespace casino::poker
