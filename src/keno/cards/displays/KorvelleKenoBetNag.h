// The prompt of a game with several cards: what to do next on the card that is shown, or with all of them.
#pragma once

#include <string>

#include "keno/core/KenoBetNag.h"

namespace casino::keno {

class KorvelleKenoBetNag : public KenoBetNag {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    std::string ChooseText() const override;

private:
    static State GetStateNow();
    static bool WouldStartErase();
    void OnCardsChanged();

    std::string appendText;  // joins the highest bet to the call for a bet on all cards
    // While all cards show: for when a card with a bet lacks spots, and for when the round can start.
    std::string betTextBoard, betTextBoardRD;
    std::string otherCardsText;  // while the shown card is ready, and START waits for others
    std::string eraseWarning;    // while START would take the spots of a card that has no bet
};

}  // namespace casino::keno
