#include "keno/features/FreeGames.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoPlayBar.h"
#include "keno/features/BonusDoors.h"
#include "keno/features/FreeGamesPanel.h"

namespace casino::keno {

REGISTER_COMPONENT(FreeGames);

using GameState = KenoGameStateManager::GameState;

void FreeGames::Describe(engine::Fields& fields) {
    fields("numberBonusRounds", numberBonusRounds)("doors", doors)("panel", panel);
    fields("pauseBetween", pauseBetween)("pauseAfterWin", pauseAfterWin);
}

void FreeGames::OnEnable() {
    Listen(KenoGameStateManager::OnGameStateBegins, &FreeGames::OnGameStateBegins);
    Listen(KenoDrawAnimation::OnDrawEnded, &FreeGames::OnDrawEnded);
    Listen(KenoGame::OnClearLastGame, &FreeGames::Forget);
}

int FreeGames::Winnings() const { return engine::ToMoney(int64_t{roundWinnings} + bonusWinnings); }

void FreeGames::Begin(int winOfRound, int awards) {
    hasBegun = true;
    roundWinnings = winOfRound;
    bonusWinnings = 0;
    roundsRemaining = awards * numberBonusRounds;
    roundsCompleted = 0;
    SetBonusRound(true);
    Start(Play());
}

engine::Routine FreeGames::Play() {
    co_await doors->PlayFirst(roundsRemaining);
    KenoPlayBar::instance->SetWin(roundWinnings);
    panel->Show(roundsRemaining);
    OnFirstAnimationEnded.Raise();
    KenoGameStateManager::instance->SetState(GameState::Pick);

    co_await StartBonusDraws();
    co_await engine::Seconds(3);

    co_await doors->PlayFinal(bonusWinnings);
    panel->Hide();
    SetBonusRound(false);
    OnFinalAnimationEnded.Raise();
    KenoGameStateManager::instance->SetState(GameState::CollectWinnings);
}

engine::Routine FreeGames::StartBonusDraws() {
    while (roundsRemaining > 0) {
        if (roundsCompleted > 0) co_await engine::Seconds(pauseBetween);
        KenoGame::instance->ClearLastGame();
        continueBonusDraws = false;
        KenoGameStateManager::instance->SetState(GameState::Draw);
        co_await engine::Until([this] { return continueBonusDraws; });
    }
}

void FreeGames::SetBonusRound(bool isOn) {
    isBonusRound = isOn;
    KenoGameStateManager::instance->PlayBonusRound(isOn);
    if (!isOn) KenoGame::instance->SetMultiplier(1);
}

void FreeGames::OnGameStateBegins(GameState state) {
    if (state == GameState::Pick) continueBonusDraws = true;
    if (state != GameState::Draw) return;
    isBonusRound ? KenoGame::instance->SetMultiplier(multiplier) : Forget();
}

void FreeGames::OnDrawEnded() {
    if (isBonusRound) panel->UpdateRoundCount(++roundsCompleted, --roundsRemaining);
}

void FreeGames::Collect(int win) {
    const auto goOn = [] { KenoGameStateManager::instance->SetState(GameState::Pick); };
    if (win < 1) return goOn();
    const int before = std::exchange(bonusWinnings, engine::ToMoney(int64_t{bonusWinnings} + win));
    KenoPlayBar::instance->Rollup(before, win, [this, goOn] {
        if (pauseAfterWin <= 0) return goOn();
        After(pauseAfterWin, goOn);
    });
}

void FreeGames::PayOut() {
    KenoPlayBar::instance->Rollup(0, Winnings(), nullptr);
    KenoPlayBar::instance->RollupCredits(Winnings());
}

void FreeGames::Forget() {
    if (isBonusRound) return;
    hasBegun = false;
    roundWinnings = bonusWinnings = 0;
}

}  // namespace casino::keno
