// A card that marks the last ball of a paid draw with a scarab, and sits out the free games that other cards
// have earned.
#pragma once

#include "keno/cards/round/KorvelleKenoCard.h"

namespace casino::keno {

class KorvelleHalvessaKenoCard : public KorvelleKenoCard {
public:
    void ValueDrawn(int number) override;
    void ClearDrawn() override;
    Ornament GetOrnament(int number) const override;

private:
    int ballCount = 0;
    int scarabNumber = 0;
};

}  // namespace casino::keno
