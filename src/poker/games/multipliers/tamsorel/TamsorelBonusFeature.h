// Tamsorel's feature: Brenthos's badges, but each takes a new value at every move, and a new one flies in
// from an award panel.
#pragma once

#include "poker/games/multipliers/brenthos/BrenthosBonusFeature.h"

namespace casino::poker {

class TamsorelBonusFeature : public BrenthosBonusFeature {
public:
    engine::Routine ShiftMultipliersToNextHand() override;
    // A dealt top award draws no badge.
    void OnDealComplete(bool isTopAward) override;

protected:
    void Describe(engine::Fields& fields) override;
    int GetValueAfterMove(int) const override { return GetMultiplier(false); }
    void Refresh() override;

private:
    engine::Routine FlyToFirstHand();
    // Shows the award panel in place of the bonus signs; 1 brings the signs back.
    void ShowMultiplierAwarded(int multiplier) const;

    engine::Ref<engine::SceneObject> multiplierAwardedPanel, bonusSigns;
    engine::Ref<MultiplierBadge> activeMultiplier;  // on the panel
};

}  // namespace casino::poker
