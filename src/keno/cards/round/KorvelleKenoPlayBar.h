// The play bar of a game with several cards. QUICK PICK and ERASE act on the card that is shown, and what can
// be pressed follows from one record of rules.
#pragma once

#include <string>
#include <vector>

#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/core/KenoPlayBar.h"

namespace casino::keno {

class KorvelleKenoPlayBar : public KenoPlayBar {
public:
    static inline engine::Event<> OnStartPressed;

    struct ButtonRules {
        bool start = false, bet = false, quickPick = false, erase = false;
    };

    virtual void UpdateButtons();
    void SetBetLabel(int bet) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    // The rules while the player may pick and bet. `card` is the one that is shown, or null.
    virtual ButtonRules GetButtonRules(const KorvelleKenoCard* card) const;
    ButtonRules GetRulesNow() const;
    virtual void EraseAllCards();
    virtual void BeginRound();

    void StartButtonPressed() override;
    void QuickPickButtonPressed() override;
    void EraseButtonPressed() override;
    void BetOneButtonPressed() override;
    void BetMaxButtonPressed() override;
    void OnBetChanged(int) override {}

private:
    void ShowCaptions();

    // The first caption is for one card; the second, if the button can act on all cards, for all of them.
    std::vector<std::string> quickPickCaptions{"QUICK PICK"}, eraseCaptions{"ERASE"};
    bool namesCardInBet = true;
};

}  // namespace casino::keno
