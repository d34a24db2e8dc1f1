#include "keno/cards/cavrelle/CavrelleKenoCard.h"

#include "foundation/Instance.h"
#include "keno/cards/cavrelle/CavrelleKenoCardManager.h"

namespace casino::keno {

REGISTER_COMPONENT(CavrelleKenoCard);

void CavrelleKenoCard::ValueDrawn(int number) {
    if (GetBet() > 0) KorvelleKenoCard::ValueDrawn(number);
}

void CavrelleKenoCard::LoadCard() {
    KorvelleKenoCard::LoadCard();
    OnPicked();
}

void CavrelleKenoCard::OnPicked() {
    KorvelleKenoCard::OnPicked();
    Instance<CavrelleKenoCardManager>()->lastQuickPickAmount = KorvelleKenoCard::GetQuickPicks();
}

int CavrelleKenoCard::GetQuickPicks() const {
    return Instance<CavrelleKenoCardManager>()->lastQuickPickAmount;
}

}  // namespace casino::keno
