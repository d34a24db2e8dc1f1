#include "poker/games/bonuses/ibrandel/IbrandelRound.h"

#include <fmt/format.h>

#include "engine/core/World.h"
#include "poker/features/pays/PlaceInPays.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/games/bonuses/ibrandel/IbrandelPaytable.h"

namespace casino::poker {

REGISTER_COMPONENT(IbrandelEvalManager);
REGISTER_COMPONENT(IbrandelHand);
REGISTER_COMPONENT(IbrandelDealingSystem);
REGISTER_COMPONENT(IbrandelInitialSplitBetBettingSystem);

namespace {

constexpr int lowestSpecialWin = 250;
constexpr std::string_view specialWinClip = "ibrandel-win-special";

}  // namespace

Category IbrandelEvalManager::GetPCat(HandResultType H, bool& Unbeatable) {
    if (H == HandResultType::FourOfAKind_AceKicker && BettingSystem::instance->IsBonusBetActive() &&
        activePaytable->GetGameType() == GameType::DoubleDoubleBonus)
        Unbeatable = true;
    return EvalManagerBehaviour::GetPCat(H, Unbeatable);
}

void IbrandelHand::PlayResultSound(HandResultType result) {
    DealingSystem& dealer = *DealingSystem::instance;
    const bool isDrawing = dealer.IsDrawing();
    if (result == HandResultType::Nothing) {
        if (isDrawing && dealer.CanWePlayWinSounds()) AudioManagerBehaviour::instance->PlayEvalNoWinSound();
    } else if (isDrawing ? AreAllCardsHeld() : EvalManagerBehaviour::instance->IsUnbeatable(result)) {
        if (HandIndex == 0) dealer.PlayDealWinSound(0, result);
    } else if (!isDrawing || dealer.CanWePlayWinSounds()) {
        dealer.PlayWinSound(HandIndex, result);
    }
}

// The dealer.

void IbrandelDealingSystem::BeginDealing() {
    waitTime = usualWait;
    DealingSystem::BeginDealing();
}

void IbrandelDealingSystem::PlayWinSound(int iHandIndex, HandResultType Result) {
    const Hand& hand = GetHand(iHandIndex);
    const int guide = PlaceInPays(*GameStateManagerBehaviour::GetActivePaytable(), Result).value() + 1;
    if (hand.GetStake() > IbrandelPaytable::plainBet && hand.PayFor(Result) >= lowestSpecialWin)
        AudioManagerBehaviour::instance->PlayClip(specialWinClip);
    else
        AudioManagerBehaviour::instance->PlayClip(fmt::format("ibrandel-win-{}", guide));
    waitTime = usualWait;
    if (IsDrawing() && iHandIndex < GetHandsBet() - 1) LockWhile(*this, PauseAfterWin());
}

engine::Routine IbrandelDealingSystem::PauseAfterWin() { co_await engine::Seconds(0.25); }

void IbrandelDealingSystem::PlayDealWinSound(int, HandResultType) {
    AudioManagerBehaviour::PlayDealWinSound();
    waitTime = dealWinWait;
}

void IbrandelDealingSystem::RoyalFlushDealt(HandResultType HandResult) {
    DealingSystem::RoyalFlushDealt(HandResult);
    AudioManagerBehaviour::instance->PlayClip(specialWinClip);
    waitTime = 0;
}

void IbrandelDealingSystem::SetStateCollectWinnings() {
    rollUpFrom = engine::TheWorld().Now() + waitTime;
    DealingSystem::SetStateCollectWinnings();
}

bool IbrandelDealingSystem::MayRollUp() const {
    return GetGameWinnings() == 0 || engine::TheWorld().Now() >= rollUpFrom;
}

// The bet.

void IbrandelInitialSplitBetBettingSystem::PlaySoundForBet(BetButton) {
    AudioManagerBehaviour::PlayButtonClick();
    if (IsMaxBet())
        PlayMaxBetSound();
    else if (const int coins = BetOf(0).coins; coins > IbrandelPaytable::plainBet)
        AudioManagerBehaviour::instance->PlayClip(fmt::format("ibrandel-bet-{}", coins));
}

}  // namespace casino::poker
