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
    void OnCardsChanged();

    // For all cards with a bet: while one of them lacks spots, and when the round can start.
    std::string betTextBoard, betTextBoardRD;
};

// The games that need nothing of their own in this role.
using KorvelleFaldornKenoBetNag = KorvelleKenoBetNag;
using KorvelleFaldornPlusKenoBetNag = KorvelleKenoBetNag;
using KorvelleHalvessaKenoBetNag = KorvelleKenoBetNag;
using CavrelleKenoBetNag = KorvelleKenoBetNag;

}  // namespace casino::keno
