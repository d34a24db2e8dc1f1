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
    fields("betAll", betAll)("cardQuickPick", cardQuickPickButton);
    fields("mainQuickPick", mainQuickPickButton)("mainErase", mainEraseButton);
}

void CavrelleKenoPlayBar::SetupButtons() {
    KorvelleKenoPlayBar::SetupButtons();
    Listen(betAll->OnClick, &CavrelleKenoPlayBar::BetAllButtonPressed);
    Listen(cardQuickPickButton->OnClick, [this] { QuickPickButtonPressed(); });
    Listen(mainQuickPickButton->OnClick, [this] { QuickPickButtonPressed(); });
    Listen(mainEraseButton->OnClick, [this] { EraseButtonPressed(); });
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
    SetUsable(betMax, CanBetAll());

    const ButtonRules rules = GetRulesNow();
    const bool isOneCard = KorvelleKenoCardManager::instance->ActiveCard();
    const auto show = [](engine::Button& button, bool isShown, bool isUsable) {
        button.Object().SetActive(isShown);
        button.SetInteractable(isUsable);
    };
    show(*cardQuickPickButton, isOneCard, rules.quickPick);
    show(*erase, isOneCard, rules.erase);
    show(*mainQuickPickButton, !isOneCard, rules.quickPick);
    show(*mainEraseButton, !isOneCard, rules.erase);
}

void CavrelleKenoPlayBar::BetAllButtonPressed() {
    if (CanBetAll()) Instance<CavrelleKenoBettingSystem>()->IncreaseBetAll(1);
}

void CavrelleKenoPlayBar::BetMaxButtonPressed() {
    if (CanBetAll()) KorvelleKenoBettingSystem::instance->MaxBet();
}

}  // namespace casino::keno
