// The play bar of Cavrelle keno, with BET ALL. Above the cards stand a QUICK PICK and an ERASE for the card
// that is shown, or a pair for all cards while all show; the QUICK PICK in the bar does either.
#pragma once

#include "engine/ui/Button.h"
#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/cards/round/KorvelleKenoPlayBar.h"

namespace casino::keno {

class CavrelleKenoPlayBar : public KorvelleKenoPlayBar {
public:
    void UpdateButtons() override;

protected:
    void Describe(engine::Fields& fields) override;
    void SetupButtons() override;

    ButtonRules GetButtonRules(const KorvelleKenoCard* card) const override;
    void BetMaxButtonPressed() override;

private:
    static bool CanBetAll();
    void BetAllButtonPressed();

    engine::Ref<engine::Button> betAll, cardQuickPickButton, mainQuickPickButton, mainEraseButton;
};

}  // namespace casino::keno
