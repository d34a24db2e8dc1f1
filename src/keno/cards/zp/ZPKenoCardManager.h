// Four cards that all play, and that take picks as soon as there is a bet. Any change of picks clears the
// last round.
#pragma once

#include <vector>

#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/cards/zp/ZPKenoCard.h"

namespace casino::keno {

class ZPKenoCardManager : public KorvelleKenoCardManager {
public:
    static std::vector<ZPKenoCard*> GetCards();

    void OnStartPressed() override { SwitchBoard(GetView()); }
    bool ShowsPicksOf(const KorvelleKenoCard&, View) const override { return true; }
    bool IsPickingEnabled() const override;
    void OnValuePicked() override;

protected:
    View GetViewOfButton() const override { return ActiveCard() ? GetView() : GetOtherView(); }
    bool IsHeldOnCard() const override { return false; }
};

}  // namespace casino::keno
