// A card of Cavrelle keno. It follows the draw only with a bet, and quick-picks as many spots as all others.
#pragma once

#include "keno/cards/round/KorvelleKenoCard.h"

namespace casino::keno {

class CavrelleKenoCard : public KorvelleKenoCard {
public:
    void ValueDrawn(int number) override;

protected:
    void LoadCard() override;
    void OnPicked() override;
    int GetQuickPicks() const override;
};

}  // namespace casino::keno
