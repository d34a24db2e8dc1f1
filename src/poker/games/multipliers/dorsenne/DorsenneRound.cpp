#include "poker/games/multipliers/dorsenne/DorsenneRound.h"

#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/multipliers/dorsenne/DorsenneAudioManagerBehaviour.h"
#include "poker/games/multipliers/dorsenne/DorsenneMultiplyManager.h"

namespace casino::poker {

REGISTER_COMPONENT(DorsenneBettingSystem);
REGISTER_COMPONENT(DorsenneDealingSystem);
REGISTER_COMPONENT(DorsenneHandInterfaceBehaviour);

BetLadder DorsenneBettingSystem::Ladder() const {
    BetLadder ladder = InitialSplitBetBettingSystem::Ladder();
    ladder.whenFull.betAllHands = BetLadder::WhenFull::StartAgain;
    ladder.betAllHandsRestart = BetLadder::Start::AllHands;
    return ladder;
}

// When the full bet is placed already, bet one starts again.
Bet DorsenneBettingSystem::NextBet(BetButton button, const Bet& from) const {
    const BetLadder ladder = Ladder();
    return ladder.Step(button, button == BetButton::BetOne && ladder.IsFull(from) ? ladder.ZeroBet() : from);
}

void DorsenneBettingSystem::PlaySoundForBet(BetButton button) {
    if (IsMaxBet())
        PlayMaxBetSound();
    else if (button == BetButton::BetOne && BetOf(0).coins == 1)
        DorsenneAudioManagerBehaviour::PlayLineClip(GetHandsBet() - 1);
    else
        DorsenneAudioManagerBehaviour::PlayBetClip(BetOf(0).coins);
}

bool DorsenneDealingSystem::CanWePlayWinSounds() const {
    return GameStateManagerBehaviour::IsTurboSpeed() || DealingSystem::CanWePlayWinSounds();
}

void DorsenneDealingSystem::PlayWinSound(int, HandResultType Result) {
    if (Result != HandResultType::Nothing) DorsenneAudioManagerBehaviour::PlayHandCategory(Result);
}

void DorsenneDealingSystem::HandIsUnbeatable() {
    if (!DorsenneMultiplyManager::instance->IsMoving()) return DealingSystem::HandIsUnbeatable();
    SkipDrawing();
    Start(PauseThenRF(DorsenneMultiplyManager::moveSeconds + 0.1f));
}

void DorsenneHandInterfaceBehaviour::ShowStandardEvaluation(HandResultType result) {
    BaseShowStandardEvaluation(result);
    delayShowEvaluation = DorsenneMultiplyManager::instance->IsMoving();
    if (delayShowEvaluation) handIndicatorObject->SetActive(false);
}

void DorsenneHandInterfaceBehaviour::ShowProspectiveEvaluation(int pretendWinnings) {
    winIndicatorLabel->SetText(CreditsText(pretendWinnings));
}

void DorsenneHandInterfaceBehaviour::OnLateFrame() {
    if (!delayShowEvaluation || DorsenneMultiplyManager::instance->IsMoving()) return;
    delayShowEvaluation = false;
    ShowHandIndicator();
}

}  // namespace casino::poker
