#include "poker/games/pastrel/psl100/PSL100DealingSystem.h"

#include "poker/cards/HandResults.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/pastrel/psl100/PSL100Hand.h"

namespace casino::poker {

REGISTER_COMPONENT(PSL100DealingSystem);

namespace {

constexpr int neverRolled = MultiplierLadder::rolls;
constexpr MultiplierLadder royalLadder{
    {1400, neverRolled, neverRolled, neverRolled, neverRolled, neverRolled}};
constexpr MultiplierLadder acesLadder{{1400, 1415, 1432, 1448, neverRolled, neverRolled}};

}  // namespace

void PSL100DealingSystem::OnEnable() {
    PSLDealingSystem::OnEnable();
    ListenTo<PublicMessage::PSL100PreDealHandResult>(&PSL100DealingSystem::OnPreDealHandResult);
}

void PSL100DealingSystem::BeginDealing() {
    GetHand(0).Need<PSL100Hand>().PreCheckDealCards();
    PSLDealingSystem::BeginDealing();
    // A forced multiplier is capped at the highest that could have been drawn.
    multiply = std::min(multiply, GetLadder().MultiplierFor(MultiplierLadder::rolls - 1));
}

const MultiplierLadder& PSL100DealingSystem::GetLadder() const {
    return LadderFor(dealHandResult, GameStateManagerBehaviour::GetActivePaytable()->GetGameType());
}

const MultiplierLadder& PSL100DealingSystem::LadderFor(HandResultType dealt, GameType type) {
    using enum HandResultType;
    if (IsNaturalRoyal(dealt)) return royalLadder;
    return dealt == FourOfAKind_AceKicker && type == GameType::DoubleDoubleBonus ? acesLadder : pastrelLadder;
}

void PSL100DealingSystem::PlayWinSound(int iHandIndex, HandResultType result) {
    ResultSounds::PlayWinOrLossForHand(iHandIndex, result);
}

}  // namespace casino::poker
