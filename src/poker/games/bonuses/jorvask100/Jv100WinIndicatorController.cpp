#include "poker/games/bonuses/jorvask100/Jv100WinIndicatorController.h"

#include "poker/games/bonuses/jorvask/JorvaskRule.h"

namespace casino::poker {

REGISTER_COMPONENT(Jv100WinIndicatorController);

int Jv100WinIndicatorController::GetJVIndicatorIndex(HandResultType result) {
    using enum HandResultType;
    // Some results share the place of another. Those of the wild games are not listed, and get the place
    // after the last.
    constexpr std::array byIndex{
        FourOfAKind_JV,  FourOfAKind_234Kicker, RoyalFlush,      FourOfAKind_AceKicker,
        FourOfAKind_234, FourOfAKind_Aces,      FourOfAKind_JQK, Nothing,
        StraightFlush,   FourOfAKind,           FullHouse,       Flush,
        Straight,        ThreeOfAKind,          TwoPair};
    if (IsJorvask(result)) result = FourOfAKind_JV;
    if (result == FourOfAKind_2ThruT) result = FourOfAKind_234;
    if (result == FourOfAKind_5ThruK) result = FourOfAKind;
    return static_cast<int>(std::ranges::find(byIndex, result) - byIndex.begin());
}

void Jv100WinIndicatorController::DealEvaluationReceived(HandResultType result) {
    KM100_WinIndicatorController::DealEvaluationReceived(result);
    if (result != HandResultType::Nothing) CreateWinIndicator(result, WinOf(result, 0));
}

}  // namespace casino::poker
