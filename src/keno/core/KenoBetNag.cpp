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
    fields("texts", texts)("textsWhenReady", textsWhenReady)("winText", winText)("unpaidText", unpaidText);
    fields("banner", banner)("hideBannerAtMaxBet", disableBannerOnMaxBet)("flashRate", flashRate);
    fields("bannerSwings", bannerSwings);
}

void KenoBetNag::OnWake() {
    text = Need<engine::Label>();
    UpdateBanner();
}

void KenoBetNag::OnEnable() {
    Listen(KenoGameStateManager::OnGameStateBegins, &KenoBetNag::OnGameStateBegins);
    Listen(KenoBettingSystem::OnBetChanged, &KenoBetNag::OnBetChanged);
    Listen(KenoBettingSystem::OnBetMaxPressed, &KenoBetNag::OnBetMaxPressed);
    Listen(KenoBoard::OnUpdatePicks, &KenoBetNag::OnPick);
    Listen(KenoGame::OnClearLastGame, &KenoBetNag::UpdateText);
    Listen(KenoPlayBar::OnQuickpickBegan, &KenoBetNag::OnQuickpickBegan);
    Listen(KenoPlayBar::OnQuickpickEnded, &KenoBetNag::OnQuickpickEnded);
}

void KenoBetNag::OnGameStateBegins(GameState state) {
    if (state == GameState::Pick && !KenoGameStateManager::IsPlayingOn()) UpdateState(State::PreBet);
    if (state == GameState::Draw) UpdateState(State::Game);
    UpdateText();
}

void KenoBetNag::OnBetChanged(int bet) {
    if (bet <= 0) return;
    if (disableBannerOnMaxBet) SetBannerDisabled(KenoBettingSystem::instance->IsBetMax());
    UpdateState(State::Bet);
}

void KenoBetNag::OnBetMaxPressed() {
    if (disableBannerOnMaxBet) SetBannerDisabled(true);
}

void KenoBetNag::OnPick(int numPicks) {
    if (quickPickActive || KenoBettingSystem::instance->GetCurrentBet() <= 0) return;
    const KenoGame& game = *KenoGame::instance;
    UpdateState(numPicks == game.maximumPicks   ? State::PickMaxSpots
                : numPicks >= game.minimumPicks ? State::Pick
                                                : State::PickMinSpots);
    // One state stands for several numbers of spots, and some of those can win nothing.
    if (text->Text() != ChooseText()) UpdateText();
}

// The quick pick has already marked its first spot, so the prompt would ask the player for more.
void KenoBetNag::OnQuickpickBegan() {
    StopFlash();
    text->SetText("");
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

bool KenoBetNag::IsAfterRound() {
    const GameState prior = KenoGameStateManager::GetPrior();
    return prior == GameState::CollectWinnings || prior == GameState::ServerConnection;
}

std::string KenoBetNag::ChooseText() const {
    if (KenoGameStateManager::IsPayingWin() && !winText.empty()) return winText;
    const int picks = KenoBoard::instance->NumPicked();
    const bool isPicking = currentState != State::PreBet && currentState != State::Game;
    if (isPicking && picks >= KenoGame::instance->minimumPicks && !KenoGame::instance->CanWin(picks))
        return std::to_string(picks) + unpaidText;
    // A small win is counted too fast for the player to read about it.
    if (!winText.empty() && IsAfterRound() && currentState == State::PreBet && KenoGame::instance->IsWin())
        return winText + " " + TextOf(currentState);
    return TextOf(currentState);
}

std::string KenoBetNag::TextOf(State state) const {
    const size_t index = static_cast<size_t>(state);
    const bool hasOther = index < textsWhenReady.size() && KenoGame::instance->CanStart();
    return (hasOther ? textsWhenReady : texts).at(index);
}

void KenoBetNag::UpdateText() {
    text->SetText(ChooseText());
    currentState == State::Game ? StopFlash() : StartFlash();
}

void KenoBetNag::ShowText(bool shown) {
    isTextShown = shown;
    text->ShowInstead(shown ? std::nullopt : std::optional(text->GetColor().WithAlpha(180)));
}

void KenoBetNag::StartFlash() {
    StopFlash();
    if (flashRate > 0) flashing = Start(AltFlash(flashRate));
}

engine::Routine KenoBetNag::AltFlash(float rate) {
    while (true) {
        co_await engine::Seconds(rate);
        Flash();
    }
}

void KenoBetNag::Flash() {
    ShowText(!isTextShown);
    ++flashCount;
    UpdateBanner();
}

void KenoBetNag::StopFlash() {
    flashing.Stop();
    ShowText(true);
}

void KenoBetNag::SetBannerDisabled(bool disabled) {
    bannerDisabled = disabled;
    UpdateBanner();
}

void KenoBetNag::HideTopBetNag() {
    forceHidden = true;
    UpdateBanner();
}

void KenoBetNag::ShowTopBetNag() {
    forceHidden = false;
    UpdateBanner();
}

void KenoBetNag::UpdateBanner() {
    if (!banner) return;
    banner->SetActive(!bannerDisabled && !forceHidden);
    const size_t count = banner->Children().size();
    if (count < 2) return;
    constexpr size_t flashesPerPage = 4;
    const size_t period = bannerSwings ? 2 * count - 2 : count;
    const size_t step = flashCount / flashesPerPage % period;
    const size_t page = step < count ? step : period - step;
    for (size_t index = 0; index < count; ++index) banner->Children()[index]->SetActive(index == page);
}

}  // namespace casino::keno
