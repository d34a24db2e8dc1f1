#include "poker/games/pastrel/pslwheel/PSLWheelBonusLogic.h"

#include "engine/core/Fields.h"
#include "foundation/WeightedValuePicker.h"
#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLWheelTableIndex);

namespace {

// clang-format off
constexpr std::array<std::array<int, PSLWheelBonusLogic::wheelWins.size()>, 29> wheelTables{{
    {110, 265, 170, 70, 60, 50, 40, 30, 20, 10, 5},
    {150, 265, 170, 70, 60, 50, 40, 30, 20, 10, 5},
    {155, 265, 170, 70, 60, 50, 40, 30, 20, 10, 5},
    {170, 265, 170, 70, 60, 50, 40, 30, 20, 10, 5},
    {112, 265, 170, 70, 60, 50, 40, 30, 20, 10, 5},
    {130, 265, 170, 70, 60, 50, 40, 30, 20, 10, 5},
    {140, 265, 170, 70, 60, 50, 40, 30, 20, 10, 5},
    {120, 265, 170, 70, 60, 50, 40, 30, 20, 10, 5},
    {125, 265, 170, 70, 60, 50, 40, 30, 20, 10, 5},
    {168, 265, 170, 70, 60, 50, 40, 30, 20, 10, 5},
    {165, 265, 170, 70, 60, 50, 40, 30, 20, 10, 5},
    {180, 265, 170, 70, 60, 50, 40, 30, 20, 10, 5},
    {40, 100, 120, 100, 150, 80, 40, 30, 20, 10, 10},
    {50, 100, 120, 100, 150, 80, 40, 30, 20, 10, 10},
    {60, 100, 120, 100, 150, 80, 40, 30, 20, 10, 10},
    {70, 100, 120, 100, 150, 80, 40, 30, 20, 10, 10},
    {80, 100, 120, 100, 150, 80, 40, 30, 20, 10, 10},
    {78, 100, 120, 100, 150, 80, 40, 30, 20, 10, 10},
    {75, 100, 120, 100, 150, 80, 40, 30, 20, 10, 10},
    {30, 50, 80, 100, 150, 150, 100, 60, 20, 10, 10},
    {30, 40, 80, 100, 150, 150, 100, 60, 20, 10, 10},
    {35, 40, 80, 100, 150, 150, 100, 60, 20, 10, 10},
    {10, 35, 80, 100, 150, 150, 100, 60, 20, 10, 10},
    {30, 45, 80, 100, 150, 150, 100, 60, 20, 10, 10},
    {10, 30, 80, 100, 150, 150, 100, 60, 20, 10, 10},
    {10, 40, 80, 100, 150, 150, 100, 60, 20, 10, 10},
    {20, 40, 80, 100, 150, 150, 100, 60, 20, 10, 10},
    {10, 30, 70, 100, 150, 150, 100, 60, 20, 10, 10},
    {15, 40, 80, 100, 150, 150, 100, 60, 20, 10, 10},
}};
// clang-format on

std::array<int, 8> GetMultiplierTable(int hands) {
    if (hands == 3) return {875, 15, 27, 18, 13, 11, 10, 19};
    if (hands == 5) return {860, 8, 18, 25, 15, 12, 10, 24};
    if (hands == 10) return {750, 4, 8, 22, 38, 17, 10, 29};
    throw std::out_of_range("The wheel is played with 3, 5 or 10 hands");
}

double SumOf(std::span<const int> weights) { return std::reduce(weights.begin(), weights.end()); }

}  // namespace

void PSLWheelTableIndex::Describe(engine::Fields& fields) { fields("wheelTable", wheelTable); }

PSLWheelBonusLogic::PSLWheelBonusLogic(int hands, int wheelTable)
    : outcomeWeights(GetMultiplierTable(hands)), wheelWeights(wheelTables.at(wheelTable - 1)) {}

PSLWheelBonusLogic PSLWheelBonusLogic::For(const Paytable& paytable) {
    return {static_cast<int>(DealingSystem::instance->Hands.size()),
            paytable.Need<PSLWheelTableIndex>().wheelTable};
}

PSLWheelBonusLogic::Award PSLWheelBonusLogic::RollForPSL() const {
    const int row = DrawByWeight(outcomeWeights);
    if (row == 0) return {};
    if (row <= std::ssize(multipliers)) return {.Multiplier = multipliers[row - 1]};
    return {.WheelWin = wheelWins[DrawByWeight(wheelWeights)]};
}

PSLWheelBonusLogic::Odds PSLWheelBonusLogic::GetOdds() const {
    const auto multiplierWeights = std::span(outcomeWeights).subspan(1, multipliers.size());
    return {.multiplierChance = SumOf(multiplierWeights) / SumOf(outcomeWeights),
            .averageMultiplier = AverageByWeight(multipliers, multiplierWeights),
            .wheelChance = outcomeWeights.back() / SumOf(outcomeWeights),
            .averageWheelWin = AverageByWeight(wheelWins, wheelWeights)};
}

}  // namespace casino::poker
