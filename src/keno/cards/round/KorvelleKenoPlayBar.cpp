#include "keno/cards/round/KorvelleKenoPlayBar.h"

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "foundation/widgets/ButtonText.h"
#include "keno/cards/round/KorvelleKenoBettingSystem.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoPlayBar);

void KorvelleKenoPlayBar::Describe(engine::Fields& fields) {
    KenoPlayBar::Describe(fields);
    fields("quickPickCaptions", quickPickCaptions);
    fields("eraseCaptions", eraseCaptions)("namesCardInBet", namesCardInBet);
}

void KorvelleKenoPlayBar::OnEnable() {
    KenoPlayBar::OnEnable();
    Listen(KorvelleKenoCardManager::OnCardSwitched, &KorvelleKenoPlayBar::ShowCaptions);
    ShowCaptions();
}

void KorvelleKenoPlayBar::ShowCaptions() {
    const bool isOneCard = KorvelleKenoCardManager::instance->ActiveCard();
    SetButtonText(*quickPick, isOneCard ? quickPickCaptions.front() : quickPickCaptions.back());
    SetButtonText(*erase, isOneCard ? eraseCaptions.front() : eraseCaptions.back());
}

KorvelleKenoPlayBar::ButtonRules KorvelleKenoPlayBar::GetButtonRules(const KorvelleKenoCard* card) const {
    const KorvelleKenoBettingSystem& bets = *KorvelleKenoBettingSystem::instance;
    const bool isPicking = KorvelleKenoCardManager::instance->IsPickingEnabled();
    return {.start = bets.CanStartRound(),
            .bet = bets.recentlyDrawn || (card ? card->GetBet() < bets.MaxSingleBet() : !bets.IsTotalMax()),
            .quickPick = isPicking,
            .erase = isPicking && card->Picks() > 0};
}

KorvelleKenoPlayBar::ButtonRules KorvelleKenoPlayBar::GetRulesNow() const {
    const KorvelleKenoCardManager& cards = *KorvelleKenoCardManager::instance;
    return cards.AcceptsInput() ? GetButtonRules(cards.ActiveCard()) : ButtonRules();
}

void KorvelleKenoPlayBar::UpdateButtons() {
    const ButtonRules rules = GetRulesNow();
    SetStartEnabled(rules.start);
    rules.bet ? EnableBetButtons() : DisableBetButtons();
    SetQuickPickEnabled(rules.quickPick);
    SetEraseEnabled(rules.erase);
}

void KorvelleKenoPlayBar::StartButtonPressed() {
    if (!KenoGame::instance->CanStart()) return;
    KorvelleKenoBettingSystem::instance->recentlyDrawn = true;
    KorvelleKenoCardManager::instance->OnStartPressed();
    BeginRound();
}

void KorvelleKenoPlayBar::BeginRound() {
    OnStartPressed.Raise();
    KenoGameStateManager::instance->SetState(KenoGameStateManager::GameState::Draw);
}

void KorvelleKenoPlayBar::QuickPickButtonPressed() {
    if (!GetRulesNow().quickPick) return;
    KorvelleKenoCardManager& cards = *KorvelleKenoCardManager::instance;
    cards.ActiveCard() ? cards.ActiveCard()->QuickPick() : cards.QuickpickAll();
}

void KorvelleKenoPlayBar::EraseButtonPressed() {
    if (!GetRulesNow().erase) return;
    KorvelleKenoCard* card = KorvelleKenoCardManager::instance->ActiveCard();
    card ? card->ClearPicks() : EraseAllCards();
}

void KorvelleKenoPlayBar::EraseAllCards() { KorvelleKenoCardManager::instance->EraseAll(); }

void KorvelleKenoPlayBar::BetOneButtonPressed() {
    if (GetRulesNow().bet) KenoBettingSystem::instance->IncreaseBet(1);
}

void KorvelleKenoPlayBar::BetMaxButtonPressed() {
    if (GetRulesNow().bet) KenoBettingSystem::instance->MaxBet();
}

void KorvelleKenoPlayBar::SetBetLabel(int bet) {
    const KorvelleKenoCard* card = KorvelleKenoCardManager::instance->ActiveCard();
    if (bet <= KenoBettingSystem::instance->InitialBet())
        betLabel->SetText("");
    else if (card && namesCardInBet)
        betLabel->SetText(fmt::format("BET {} {}", card->GetLetter(), bet));
    else
        KenoPlayBar::SetBetLabel(bet);
}

}  // namespace casino::keno
