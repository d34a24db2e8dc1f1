// Brenthos's feature: with the bonus bet, a deal may put a multiplier badge on hand 0. Every later deal with
// the bonus moves it on by one hand, until it leaves from the last. Without the bonus, the badges stay where
// they are and multiply nothing.
#pragma once

#include <array>
#include <vector>

#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "poker/features/forcing/ForcingButton.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/kit/CarriedOver.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/games/multipliers/brenthos/BrenthosHandMultiplier.h"

namespace casino::poker {

class BrenthosBonusFeature : public BusListener {
public:
    static inline engine::Ref<BrenthosBonusFeature> instance;

    // What a deal draws, and how often in a thousand million; 1 is no badge.
    static constexpr std::array values{1, 2, 3, 4, 5, 6, 8, 10, 12};
    static constexpr std::array weights{885'057'470, 14'367'816, 14'367'816, 14'367'877, 14'367'756,
                                        14'367'816,  14'367'816, 14'367'816, 14'367'817};
    // Draws what a deal brings. Without the weights that is always a badge, and each value is equally likely.
    static int GetMultiplier(bool useWeights);
    static bool BonusEnabled();

    // The multiplier on each hand; 1 is no badge.
    const std::vector<int>& GetBadges() const { return badges.numbers; }
    void SetBadge(int hand, int multiplier);

    // Called before a deal with the bonus, which waits until the badges have moved.
    virtual engine::Routine ShiftMultipliersToNextHand();
    virtual void OnDealComplete(bool isTopAward);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;

    // Draws a value, or takes the forced one, and gives it to hand 0. False when that is no badge.
    bool SpawnMultiplierIfAble();
    virtual int GetValueAfterMove(int multiplier) const { return multiplier; }
    // Called when the bonus bet, the pay table or the credits in play have changed.
    virtual void Refresh();

    std::vector<engine::Ref<BrenthosHandMultiplier>> stops;  // one for each hand
    engine::Ref<engine::Animator> scenery;                   // plays Award for a new badge

private:
    void RetrieveSavedMultipliers();
    void ApplyMultipliers() const;
    void ShowBadges() const;

    CarriedOver badges;
    engine::Ref<ForcingButton> forcing;
    engine::Ref<engine::Button> clearButton;  // of the card picker
    engine::Ref<engine::SceneObject> bonusDisabled;
};

}  // namespace casino::poker
