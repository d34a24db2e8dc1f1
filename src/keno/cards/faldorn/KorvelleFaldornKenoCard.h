// A card with three eggs on spots that it has not picked. Two hatched eggs multiply its payout by 4, three
// by 8.
#pragma once

#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/features/EggField.h"

namespace casino::keno {

class KorvelleFaldornKenoCard : public KorvelleKenoCard {
public:
    void CreateEgg();
    const EggField& GetEggs() const { return eggs; }
    // 1 while the card wins nothing.
    int GetMultiplier() const { return GetPayout() > 0 ? eggs.Multiplier() : 1; }

    void ValueDrawn(int number) override;
    void ClearDrawn() override;
    int GetPayout() const override;
    Ornament GetOrnament(int number) const override;

private:
    EggField eggs;
};

}  // namespace casino::keno
