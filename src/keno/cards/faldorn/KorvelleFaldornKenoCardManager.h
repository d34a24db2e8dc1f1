// Four cards, each of which gets its own eggs before the draw if it has a bet.
#pragma once

#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/cards/round/ViewSwitchCardManager.h"

namespace casino::keno {

class KorvelleFaldornKenoCardManager : public ViewSwitchCardManager {
public:
    // Holds the round back until all eggs are laid.
    void CreateEggs();
    bool ShowsPicksOf(const KorvelleKenoCard& card, View shown) const override;
};

}  // namespace casino::keno
