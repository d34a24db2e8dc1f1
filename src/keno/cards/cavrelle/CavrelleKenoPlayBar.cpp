#include "keno/cards/cavrelle/CavrelleKenoPlayBar.h"

#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "keno/cards/cavrelle/CavrelleKenoBettingSystem.h"
#include "keno/cards/round/KorvelleKenoBettingSystem.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"

namespace casino::keno {

REGISTER_COMPONENT(CavrelleKenoPlayBar);

void CavrelleKenoPlayBar::Describe(engine::Fields& fields) {
    KorvelleKenoPlayBar::Describe(fields);
    fields("betAll", betAll);
}

void CavrelleKenoPlayBar::SetupButtons() {
    KorvelleKenoPlayBar::SetupButtons();
    Listen(betAll->OnClick, &CavrelleKenoPlayBar::BetAllButtonPressed);
}

KorvelleKenoPlayBar::ButtonRules CavrelleKenoPlayBar::GetButtonRules(const KorvelleKenoCard* card) const {
    ButtonRules rules = KorvelleKenoPlayBar::GetButtonRules(card);
    if (card) return rules;
    const KorvelleKenoBettingSystem& bets = *KorvelleKenoBettingSystem::instance;
    rules.quickPick = bets.HasBet() && !bets.recentlyDrawn;
    rules.erase = rules.quickPick && KorvelleKenoCardManager::instance->GetTotalPicks() > 0;
    return rules;
}

bool CavrelleKenoPlayBar::CanBetAll() {
    const KorvelleKenoBettingSystem& bets = *KorvelleKenoBettingSystem::instance;
    return KorvelleKenoCardManager::instance->AcceptsInput() && (bets.recentlyDrawn || !bets.IsTotalMax());
}

void CavrelleKenoPlayBar::UpdateButtons() {
    KorvelleKenoPlayBar::UpdateButtons();
    SetUsable(betAll, CanBetAll());
}

void CavrelleKenoPlayBar::BetAllButtonPressed() {
    if (CanBetAll()) Instance<CavrelleKenoBettingSystem>()->IncreaseBetAll(1);
}

}  // namespace casino::keno
