#include "support/KenoCardsPlayer.h"

#include "keno/cards/round/KorvelleKenoBettingSystem.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoBoard.h"

using namespace casino::keno;

bool KenoCardsPlayer::FitsOpenScene() { return static_cast<bool>(KorvelleKenoCardManager::instance); }

void KenoCardsPlayer::PlaceBet(int bet) {
    if (KorvelleKenoCardManager::instance->ActiveCard()) Press("AllCards");
    if (bet == Stake::max) return Press("BetMax");
    const int last = KorvelleKenoCardManager::instance->CardCount() - 1;
    RaiseBetUntil([=] { return KorvelleKenoBettingSystem::instance->GetBetAtIndex(last) == bet; });
}

void KenoCardsPlayer::PickSpots(int count) {
    for (int card = 1; card <= KorvelleKenoCardManager::instance->CardCount(); ++card) {
        Press("Card" + std::to_string(card));
        StepUntil([] { return KenoBoard::instance->IsUnpickValid(); }, "the card can be picked on");
        KenoPlayer::PickSpots(count);
    }
}
