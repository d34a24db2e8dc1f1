// Cards whose two all-card views share one button, which goes from one to the other. A draw is watched in the
// view that was chosen last.
#pragma once

#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"

namespace casino::keno {

class ViewSwitchCardManager : public KorvelleKenoCardManager {
public:
    void OnStartPressed() override { SwitchBoard(GetView()); }
    // After a round the game board also shows the cards that have lost their bet.
    bool ShowsPicksOf(const KorvelleKenoCard& card, View shown) const override;

protected:
    View GetViewOfButton() const override { return GetOtherView(); }
};

}  // namespace casino::keno
