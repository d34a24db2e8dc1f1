// A hand that a feature plays beside the main ones, with a pack, a stake and if need be a paytable of its
// own: the active paytable is never switched for it. The game enters it with DealingSystem::AddExtraHand,
// gives it its cards, and puts it in play for this deal.
#pragma once

#include "poker/framework/dealing/Hand.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class ExtraHand : public Hand {
public:
    // Without a paytable, the active one's standard rows pay.
    void PutInPlay(int newStake, const Paytable* newPaytable = nullptr);
    void TakeOutOfPlay() { stake = 0; }

    bool IsInPlay() const override { return stake > 0; }
    int GetStake() const override { return stake; }
    const Paytable* GetOwnPaytable() const override;
    int GetWinMultiplier() const override { return Multiplier; }
    WildSet GetWildcards() const override;
    void ClearWinnings() override;

private:
    int stake = 0;
    engine::Ref<const Paytable> paytable;
};

}  // namespace casino::poker
