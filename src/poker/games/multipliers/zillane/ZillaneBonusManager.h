// Zillane's feature. At the full bet every deal first tests the two meters for a burst, whose number is
// spread over the hands as multipliers; then the dealt hand feeds one of them. The meters change at those two
// moments, and the barn only shows it.
#pragma once

#include "engine/ui/Picture.h"
#include "poker/features/forcing/ForcingButton.h"
#include "poker/features/multipliers/MultiplierBadge.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/kit/CarriedOver.h"
#include "poker/games/multipliers/zillane/ZillaneStall.h"

namespace casino::poker {

class ZillaneBonusManager : public BusListener {
public:
    static inline engine::Ref<ZillaneBonusManager> instance;

    ZillaneMeters GetMeters() const;
    // Two new animals, whose meters start at the number of hands.
    void ResetMultipliers();
    // One behind closed doors holds nothing up.
    bool IsAnimalWalking() const { return bonusActive && (stalls[0]->IsWalking() || stalls[1]->IsWalking()); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void GetSavedMultipliers();
    void SetMeters(const ZillaneMeters& meters);
    void PlaceAnimals() const;
    void OnBetChanged();
    engine::Routine InterceptDeal();
    engine::Routine Burst(int side);
    void OnAltDealReceived(HandResultType result);
    void CreateResultCardIcons(const std::array<bool, 5>& resultCards, ZillaneAnimal animal) const;
    void RemoveSmallAnimalIcons() const;
    void DestroySplitMultipliers();

    const ZillaneMultiplier* currentMultiplier = nullptr;
    CarriedOver carried;  // the meters
    bool bonusActive = false;

    std::vector<engine::Ref<ZillaneStall>> stalls;
    std::vector<engine::Ref<engine::SceneObject>> doors;
    std::vector<engine::Ref<MultiplierBadge>> badges;  // one for each hand
    std::vector<engine::Ref<engine::Picture>> icons;   // one for each card
    engine::Ref<ForcingButton> forcedBurst, forceNextAnimalBonus;
};

}  // namespace casino::poker
