#include "keno/cards/round/KorvelleKenoBettingSystem.h"

#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoPlayBar.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoBettingSystem);

void KorvelleKenoBettingSystem::OnWake() {
    KenoBettingSystem::OnWake();
    instance = *this;
    currentBets.assign(KorvelleKenoCardManager::instance->GetAvailableCards().size(), initialBet);
}

void KorvelleKenoBettingSystem::OnEnable() {
    KenoBettingSystem::OnEnable();
    Listen(KorvelleKenoCardManager::OnCardSwitched, &KorvelleKenoBettingSystem::OnCardSwitched);
}

void KorvelleKenoBettingSystem::BringBack(const std::vector<int>& amounts) {
    currentBets = amounts;
    recentlyDrawn = true;
}

void KorvelleKenoBettingSystem::SetInitialBet() {
    std::ranges::fill(currentBets, initialBet);
    DisplayBet();
    OnBetChanged.Raise(initialBet);
}

int KorvelleKenoBettingSystem::GetTotalBet() const {
    return std::accumulate(currentBets.begin(), currentBets.end(), 0);
}

int KorvelleKenoBettingSystem::GetBetCount() const {
    return static_cast<int>(std::ranges::count_if(currentBets, [](int bet) { return bet > 0; }));
}

int KorvelleKenoBettingSystem::GetShownBet() const {
    const KorvelleKenoCard* card = KorvelleKenoCardManager::instance->ActiveCard();
    return card ? card->GetBet() : GetTotalBet();
}

bool KorvelleKenoBettingSystem::CanStartRound() const {
    const auto isReady = [this](const auto& card) {
        return card->GetBet() <= initialBet || card->HasEnoughPicks();
    };
    return HasBet() && std::ranges::all_of(KorvelleKenoCardManager::instance->GetAvailableCards(), isReady);
}

void KorvelleKenoBettingSystem::BeginBetChange() {
    if (recentlyDrawn) std::ranges::fill(currentBets, 0);
}

bool KorvelleKenoBettingSystem::IncreaseBet(int amount) {
    BeginBetChange();
    const int shown = KorvelleKenoCardManager::instance->ActiveIndex();
    Raise(shown < 0 ? *std::ranges::min_element(currentBets) : currentBets.at(static_cast<size_t>(shown)),
          amount);
    OnBetChange();
    return true;
}

void KorvelleKenoBettingSystem::MaxBet() {
    BeginBetChange();
    if (const int shown = KorvelleKenoCardManager::instance->ActiveIndex(); shown >= 0)
        currentBets.at(static_cast<size_t>(shown)) = maxBet;
    else
        std::ranges::fill(currentBets, maxBet);
    OnBetChange();
    OnBetMaxPressed.Raise();
}

void KorvelleKenoBettingSystem::OnBetChange() {
    if (std::exchange(recentlyDrawn, false)) KenoGame::instance->ClearLastGame();
    DisplayBet();
    OnBetChanged.Raise(GetShownBet());
}

void KorvelleKenoBettingSystem::DisplayBet() { KenoPlayBar::instance->SetBetLabel(GetShownBet()); }

void KorvelleKenoBettingSystem::OnCardSwitched() {
    if (const int shown = KorvelleKenoCardManager::instance->ActiveIndex(); shown >= 0) currentCard = shown;
    DisplayBet();
}

}  // namespace casino::keno
