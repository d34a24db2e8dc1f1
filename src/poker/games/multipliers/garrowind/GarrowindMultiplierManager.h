// Garrowind's feature: with the bonus bet, the dealt aces draw a multiplier for all hands of this game. A low
// one shows at once; a high one counts up, and the round waits for it.
#pragma once

#include <vector>

#include "engine/core/SceneObject.h"
#include "foundation/catalogue/GameFamily.h"
#include "poker/features/multipliers/MultiplierBadge.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class GarrowindMultiplierManager : public BusListener {
public:
    static inline engine::Ref<GarrowindMultiplierManager> instance;

    // Whether a multiplier is counting up.
    bool IsCurrentlyActive() const { return currentlyActive; }
    // -1 without an ace, and for a family without a table.
    static int CalculateMultiplier(int iNumAces, int iHighAce, GameFamily Family);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void DealEvaluationsReceived();
    void AnimateMultiplier(int multiplier);
    engine::Routine RampMultiplier(int highMult);
    void AnimFinished();
    void ShowMultiplier(int multiplier);
    void HideMultiplier();

    engine::Ref<MultiplierBadge> medal;
    engine::Ref<engine::SceneObject> allHands;               // its animation starts when it is shown
    std::vector<engine::Ref<MultiplierBadge>> handBadges;    // in allHands
    std::vector<engine::Ref<engine::SceneObject>> aceLamps;  // by suit
    bool currentlyActive = false;
};

}  // namespace casino::poker
