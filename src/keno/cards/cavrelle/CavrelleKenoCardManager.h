// Up to twenty cards, which share one number of spots for their quick picks.
#pragma once

#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"

namespace casino::keno {

class CavrelleKenoCardManager : public KorvelleKenoCardManager {
public:
    int lastQuickPickAmount = 0;  // of the card that was last changed by hand

    void ValueDrawn(int number) override;
    // Whether the card has the number that was the last hit of the running draw.
    bool HasLastHit(const KorvelleKenoCard& card) const;

private:
    int lastHit = 0;
};

}  // namespace casino::keno
