#include "keno/cards/faldorn/KorvelleFaldornKenoPlayBar.h"

#include "keno/cards/round/KorvelleKenoBettingSystem.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleFaldornKenoPlayBar);

KorvelleKenoPlayBar::ButtonRules KorvelleFaldornKenoPlayBar::GetButtonRules(
    const KorvelleKenoCard* card) const {
    const KorvelleKenoBettingSystem& bets = *KorvelleKenoBettingSystem::instance;
    ButtonRules rules = KorvelleKenoPlayBar::GetButtonRules(card);
    if (!card)
        rules.erase =
            bets.HasBet() && !bets.recentlyDrawn && KorvelleKenoCardManager::instance->GetTotalPicks() > 0;
    return rules;
}

void KorvelleFaldornKenoPlayBar::EraseAllCards() {
    for (const auto& card : KorvelleKenoCardManager::instance->GetAvailableCards()) card->ClearPicks();
}

void KorvelleFaldornKenoPlayBar::BeginRound() {
    KenoGameStateManager::instance->SetState(KenoGameStateManager::GameState::Draw);
    OnStartPressed.Raise();
}

}  // namespace casino::keno
