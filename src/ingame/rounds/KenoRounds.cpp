#include "ingame/rounds/KenoRounds.h"

#include "engine/Log.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoPickScreen.h"
#include "keno/core/KenoPlayBar.h"

namespace casino {

namespace {

using Manager = keno::KenoGameStateManager;

}  // namespace

KenoRounds& KenoRounds::Get() {
    static KenoRounds rounds;
    return rounds;
}

KenoRounds::KenoRounds() {
    Manager::OnGameStateBegins.Add([this](Manager::GameState state) { OnStateBegins(state); });
    keno::KenoPlayBar::OnRollupComplete.Add([this] {
        if (!IsPlayingBonus()) Tell(OnWinShown);
    });
}

void KenoRounds::OnStateBegins(Manager::GameState state) const {
    if (IsPlayingBonus()) return;
    if (state == Manager::GameState::Draw) Tell(OnRoundBegins);
    if (state == Manager::GameState::Pick) Tell(OnIdle);
}

Game KenoRounds::GetGame() const { return Manager::instance ? Manager::instance->GetGame() : Game::Null; }

GameSize KenoRounds::GetGameSize() const {
    if (keno::KenoPlayBar::instance) return keno::KenoPlayBar::instance->GetGameSize();
    engine::log::Debug("PLAY SCREEN IS NULL");
    return GameSize::NonWidescreen;
}

bool KenoRounds::IsIdle() const { return Manager::instance && Manager::instance->CanChangeGameMode(); }

bool KenoRounds::IsPlayingBonus() const { return Manager::IsPlayingOn(); }

int KenoRounds::GetTotalBet() const { return keno::KenoBettingSystem::instance->GetTotalBet(); }
int KenoRounds::GetWinnings() const { return keno::KenoGame::instance->GetWinnings(); }

void KenoRounds::AddCredits(int amount) {
    if (Manager::instance) Manager::instance->SetCredits(Manager::instance->GetCredits() + amount);
}

void KenoRounds::SetTrainingMode(bool isTraining) {
    if (keno::KenoPlayBar::instance) keno::KenoPlayBar::instance->SetTrainingMode(isTraining);
    if (isTraining) return;
    keno::KenoPickScreen::Close();
    keno::KenoPickScreen::ClearPicks();
}

}  // namespace casino
