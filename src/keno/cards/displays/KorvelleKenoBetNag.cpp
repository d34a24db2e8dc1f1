#include "keno/cards/displays/KorvelleKenoBetNag.h"

#include "engine/core/Fields.h"
#include "keno/cards/round/KorvelleKenoBettingSystem.h"
#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoBetNag);

void KorvelleKenoBetNag::Describe(engine::Fields& fields) {
    KenoBetNag::Describe(fields);
    fields("appendText", appendText);
    fields("betTextBoard", betTextBoard)("betTextBoardReady", betTextBoardRD);
    fields("otherCardsText", otherCardsText)("eraseWarning", eraseWarning);
}

void KorvelleKenoBetNag::OnEnable() {
    Listen(KorvelleKenoCardManager::OnCardsChanged, &KorvelleKenoBetNag::OnCardsChanged);
    Listen(KenoGameStateManager::OnGameStateBegins, [this](auto) { OnCardsChanged(); });
}

KenoBetNag::State KorvelleKenoBetNag::GetStateNow() {
    const KorvelleKenoBettingSystem& bets = *KorvelleKenoBettingSystem::instance;
    const KorvelleKenoCard* card = KorvelleKenoCardManager::instance->ActiveCard();
    if (!KenoGameStateManager::IsPicking()) return State::Game;
    if (bets.MustBetFirst()) return State::PreBet;
    if (!card || card->Picks() == 0) return State::Bet;
    if (!card->HasEnoughPicks()) return State::PickMinSpots;
    return card->Picks() == KenoGame::instance->maximumPicks ? State::PickMaxSpots : State::Pick;
}

bool KorvelleKenoBetNag::WouldStartErase() {
    return KorvelleKenoBettingSystem::instance->CanStartRound() &&
           std::ranges::any_of(KorvelleKenoCardManager::instance->GetAvailableCards(),
                               [](const auto& card) { return card->GetBet() == 0 && card->Picks() > 0; });
}

void KorvelleKenoBetNag::OnCardsChanged() {
    currentState = GetStateNow();
    if (text->Text() != ChooseText()) UpdateText();
}

std::string KorvelleKenoBetNag::ChooseText() const {
    const KorvelleKenoBettingSystem& bets = *KorvelleKenoBettingSystem::instance;
    const KorvelleKenoCard* card = KorvelleKenoCardManager::instance->ActiveCard();
    const KenoGame& game = *KenoGame::instance;
    if (KenoGameStateManager::IsPayingWin()) return winText;
    if (currentState == State::PreBet && bets.recentlyDrawn && bets.CanStartRound() && !WouldStartErase())
        return (game.IsWin() ? winText + " " : "") + textsWhenReady.at(0);
    // While a sweep goes over the cards, nothing can be pressed.
    if (currentState != State::Game && !KorvelleKenoCardManager::instance->AcceptsInput()) return "";
    if (currentState != State::Game && WouldStartErase()) return eraseWarning;
    // Whatever the shown card has, START waits for the others.
    const bool waitsForOthers = currentState >= State::Pick && currentState != State::Game && card &&
                                card->HasEnoughPicks() && !bets.CanStartRound();
    if (waitsForOthers) return otherCardsText;
    if (currentState == State::Bet && !card) return bets.CanStartRound() ? betTextBoardRD : betTextBoard;
    std::string chosen = texts.at(static_cast<size_t>(currentState));
    if (currentState == State::PreBet && !card)
        chosen += appendText + std::to_string(bets.GetMaximumTotalBet());
    return chosen;
}

}  // namespace casino::keno
