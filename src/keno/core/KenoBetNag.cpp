#include "keno/core/KenoBetNag.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoPlayBar.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoBetNag);

using GameState = KenoGameStateManager::GameState;

void KenoBetNag::Describe(engine::Fields& fields) {
    fields("texts", texts)("textsAfterRound", textsAfterRound)("winText", winText)("unpaidText", unpaidText)(
        "appendText", appendText)("appendTo", appendTo)("appendAfterRoundTo", appendAfterRoundTo)(
        "banner", banner)("hideBannerAtMaxBet", disableBannerOnMaxBet)("flashRate", flashRate);
}

void KenoBetNag::OnWake() {
    text = Need<engine::Label>();
    if (banner) banner->SetActive(false);
}

void KenoBetNag::OnEnable() {
    Listen(KenoGameStateManager::OnGameStateBegins, &KenoBetNag::OnGameStateBegins);
    Listen(KenoBettingSystem::OnBetChanged, &KenoBetNag::OnBetChanged);
    Listen(KenoBettingSystem::OnBetMaxPressed, &KenoBetNag::OnBetMaxPressed);
    Listen(KenoBoard::OnUpdatePicks, &KenoBetNag::OnPick);
    Listen(KenoPlayBar::OnQuickpickBegan, &KenoBetNag::OnQuickpickBegan);
    Listen(KenoPlayBar::OnQuickpickEnded, &KenoBetNag::OnQuickpickEnded);
}

void KenoBetNag::OnGameStateBegins(GameState state) {
    if (state == GameState::Pick) UpdateState(State::PreBet);
    if (state == GameState::Draw) UpdateState(State::Game);
    UpdateText();
}

void KenoBetNag::OnBetChanged(int bet) {
    if (bet <= 0) return;
    if (disableBannerOnMaxBet) {
        if (std::exchange(bannerDisabled, false) && banner) banner->SetActive(IsFlashing());
        if (KenoBettingSystem::instance->IsBetMax()) OnBetMaxPressed();
    }
    UpdateState(State::Bet);
}

void KenoBetNag::OnBetMaxPressed() {
    if (!disableBannerOnMaxBet) return;
    if (banner) banner->SetActive(false);
    bannerDisabled = true;
}

void KenoBetNag::OnPick(int numPicks) {
    if (quickPickActive || KenoBettingSystem::instance->GetCurrentBet() <= 0) return;
    const KenoGame& game = *KenoGame::instance;
    UpdateState(numPicks == game.maximumPicks   ? State::PickMaxSpots
                : numPicks >= game.minimumPicks ? State::Pick
                                                : State::PickMinSpots);
    // Among as many states some numbers of spots win nothing.
    if (text->Text() != ChooseText()) UpdateText();
}

void KenoBetNag::OnQuickpickBegan() {
    StopFlash();
    quickPickActive = true;
}

void KenoBetNag::OnQuickpickEnded() {
    quickPickActive = false;
    OnPick(KenoBoard::instance->NumPicked());
    UpdateText();
}

void KenoBetNag::UpdateState(State newState) {
    if (currentState == newState) return;
    currentState = newState;
    UpdateText();
}

std::string KenoBetNag::ChooseText() const {
    if (KenoGameStateManager::GetState() == GameState::CollectWinnings && !winText.empty()) return winText;
    const int picks = KenoBoard::instance->NumPicked();
    const bool isPicking = currentState != State::PreBet && currentState != State::Game;
    if (isPicking && picks >= KenoGame::instance->minimumPicks && !KenoGame::instance->CanWin(picks))
        return std::to_string(picks) + unpaidText;

    const GameState prior = KenoGameStateManager::GetPrior();
    const bool isAfterRound = prior == GameState::CollectWinnings || prior == GameState::ServerConnection;
    const size_t index = static_cast<size_t>(currentState);
    const bool hasOther = isAfterRound && index < textsAfterRound.size();
    std::string chosen = (hasOther ? textsAfterRound : texts).at(index);
    // A small win is counted too fast to be read about.
    if (!winText.empty() && isAfterRound && currentState == State::PreBet && KenoGame::instance->IsWin())
        chosen = winText + " " + chosen;
    const auto& appended = hasOther ? appendAfterRoundTo : appendTo;
    const bool isLonger = std::ranges::find(appended, currentState) != appended.end();
    if (isLonger && !KenoBettingSystem::instance->IsBetMax()) chosen += appendText;
    return chosen;
}

void KenoBetNag::UpdateText() {
    text->SetText(ChooseText());
    if (currentState != State::Game) return StartFlash();
    StopFlash();
    ShowText(true);
}

void KenoBetNag::ShowText(bool shown) {
    isTextShown = shown;
    text->SetEnabled(shown);
    if (banner) banner->SetActive(!shown && !bannerDisabled && IsFlashing());
}

void KenoBetNag::StartFlash() {
    if (flashRate <= 0) return;
    StopFlash();
    ShowText(true);
    flashing = Start(AltFlash(flashRate));
}

engine::Routine KenoBetNag::AltFlash(float rate) {
    while (true) {
        co_await engine::Seconds(rate);
        Flash();
    }
}

void KenoBetNag::Flash() { ShowText(!isTextShown); }

void KenoBetNag::StopFlash() {
    if (!flashing.IsRunning()) return;
    flashing.Stop();
    ShowText(false);
}

}  // namespace casino::keno
