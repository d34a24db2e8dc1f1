#include "poker/games/bonuses/ismeral/IsmeralRound.h"

#include <fmt/format.h>

#include "engine/ui/Label.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/views/ResultClips.h"
#include "poker/games/bonuses/ismeral/IsmeralBonusManager.h"

namespace casino::poker {

REGISTER_COMPONENT(IsmeralPlayScreen);
REGISTER_COMPONENT(IsmeralBettingSystem);
REGISTER_COMPONENT(IsmeralBettingSystemInterface);
REGISTER_COMPONENT(IsmeralDealingSystem);
REGISTER_COMPONENT(IsmeralHandInterface);
REGISTER_COMPONENT(IsmeralAudioManager);

// The play bar.

void IsmeralPlayScreen::OnEnable() {
    PlayScreenInterfaceBehaviour::OnEnable();
    Listen(On<Message::JamRollup>(), [this](bool) { catchingUp.Complete(); });
}

void IsmeralPlayScreen::FreezeCredits() { frozenCredits = GameStateManagerBehaviour::GetCash(); }

void IsmeralPlayScreen::SetCash(int iCash) {
    if (!frozenCredits) PlayScreenInterfaceBehaviour::SetCash(iCash);
}

IsmeralPlayScreen::RollUp IsmeralPlayScreen::GetRollUpFor(const WinningsInfo& I) const {
    RollUp rollUp = PlayScreenInterfaceBehaviour::GetRollUpFor(I);
    rollUp.movesCredits = !frozenCredits;
    return rollUp;
}

engine::Routine IsmeralPlayScreen::RollUpOnlyCredits() {
    if (const int from = frozenCredits.value(), to = GameStateManagerBehaviour::GetCash(); to > from) {
        const float seconds = DealingSystem::CalculateRollupDuration(to - from);
        AudioManagerBehaviour::PlayCreditsRollupSound(seconds);
        catchingUp = engine::CountTo(*this, from, to, seconds,
                                     [this](int credits) { PlayScreenInterfaceBehaviour::SetCash(credits); });
        SetJamButtonEnabled();
        co_await catchingUp;
        SetJamButtonDisabled();
        AudioManagerBehaviour::SkipRollUpSound();
    }
    frozenCredits.reset();
    // As after any roll-up: this tops up offline credits that are still low.
    GameStateManagerBehaviour::SetCash(GameStateManagerBehaviour::GetCash());
}

void IsmeralPlayScreen::SetIsInFreeGames(bool isOn) {
    isInFreeGames = isOn;
    textGameOver->Need<engine::Label>().SetText(isOn ? "FREE GAMES" : "GAME OVER");
    textGameOver->SetActive(isOn);
    SetTotalBet(isOn ? "FREE" : std::to_string(BettingSystem::instance->GetTotalBet()));
}

void IsmeralPlayScreen::HideGameOver() {
    if (!isInFreeGames) PlayScreenInterfaceBehaviour::HideGameOver();
}

void IsmeralPlayScreen::EnableMoreGamesButtons() {
    if (isInFreeGames)
        SetUsable(buttonSeePays, true);
    else
        PlayScreenInterfaceBehaviour::EnableMoreGamesButtons();
}

// The bet.

int IsmeralBettingSystem::GetTotalBet() const {
    return IsmeralBonusManager::InBonus() ? 0 : InitialSplitBetBettingSystem::GetTotalBet();
}

void IsmeralBettingSystem::CollectAllBets() {
    if (!IsmeralBonusManager::InBonus()) InitialSplitBetBettingSystem::CollectAllBets();
}

void IsmeralBettingSystem::PlaySoundForBet(BetButton) {
    if (IsMaxBet()) return PlayMaxBetSound();
    AudioManagerBehaviour::instance->PlayClip(fmt::format("ismeral-bet-{}", GetBetStep()));
}

bool IsmeralBettingSystemInterface::TestBetButtons() {
    if (!IsmeralBonusManager::InBonus() ||
        GameStateManagerBehaviour::GetState() != GameStateType::WaitingForDeal)
        return SplitBettingSystemInterfaceBehaviour::TestBetButtons();
    Send<Message::SetDealButtonEnabled>();
    return true;
}

void IsmeralBettingSystemInterface::ActivateAllBetButtons() {
    if (!IsmeralBonusManager::InBonus()) SplitBettingSystemInterfaceBehaviour::ActivateAllBetButtons();
}

bool IsmeralBettingSystemInterface::IsUsable(BetButton button, int credits) const {
    return SplitBettingSystemInterfaceBehaviour::IsUsable(
        button == BetButton::BetFive ? BetButton::BetMax : button, credits);
}

// The dealer and the sounds.

void IsmeralDealingSystem::PlayWinSound(int, HandResultType Result) {
    ResultSounds::PlayResultOf(GetHand(0), Result);
}

bool IsmeralDealingSystem::ShouldAddCashOnRF() const { return !IsmeralBonusManager::InBonus(); }

int IsmeralAudioManager::GetClipIndex(HandResultType result, GameType) const {
    return 6 - ResultGrade(result);
}

}  // namespace casino::poker
