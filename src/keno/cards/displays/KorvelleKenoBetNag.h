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

    // For all cards with a bet: while one of them lacks spots, and when the round can start.
    std::string betTextBoard, betTextBoardRD;
    std::string eraseWarning;  // while START would take the spots of a card that has no bet
};

}  // namespace casino::keno
