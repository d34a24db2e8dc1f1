#include "poker/games/wheels/cindreldeluxe/CindrelDeluxeBets.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(CindrelDeluxeBetSystem);
REGISTER_COMPONENT(CindrelDeluxeSeePays);
REGISTER_COMPONENT(CindrelDeluxeSidecat);

void CindrelDeluxeBetSystem::Describe(engine::Fields& fields) {
    InitialSplitBetBettingSystem::Describe(fields);
    fields("gameBonus", gameBonus)("betClips", betClips);
}

BetLadder CindrelDeluxeBetSystem::Ladder() const {
    BetLadder ladder = InitialSplitBetBettingSystem::Ladder();
    ladder.fixedBonuses = {gameBonus};
    ladder.betAllHandsRestart = BetLadder::Start::AllHands;
    return ladder;
}

void CindrelDeluxeBetSystem::PlaySoundForBet(BetButton button) {
    if (button == BetButton::BetMax) return InitialSplitBetBettingSystem::PlaySoundForBet(button);
    const int step = GetBetStep(), hands = GetNumberOfHandsAvailable();
    AudioManagerBehaviour::instance->PlayClip(betClips +
                                              std::to_string(step < hands ? 1 + step : 11 + step - hands));
}

std::vector<int> CindrelDeluxeSeePays::BetSteps() const {
    std::vector<int> steps = CindrelSeePaysTable::BetSteps();
    steps.push_back(steps.back() + 1);
    return steps;
}

int CindrelDeluxeSeePays::OpeningBet() const {
    return CindrelSeePaysTable::OpeningBet() + (BettingSystem::instance->IsBonusBetActive() ? 1 : 0);
}

std::vector<SeePaysTable::PayColumn> CindrelDeluxeSeePays::Columns() const {
    std::vector<PayColumn> columns = CindrelSeePaysTable::Columns();
    columns.back().head = "BET 5 + BONUS";
    return columns;
}

void CindrelDeluxeSeePays::ShowBet() {
    CindrelSeePaysTable::ShowBet();
    betLabel->SetText(Columns()[ColumnOfBet(Columns())].head);
}

}  // namespace casino::poker
