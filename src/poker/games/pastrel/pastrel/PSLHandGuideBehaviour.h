// Pastrel's guide to one result: what it pays at the bet on the table, times the game's multiplier.
#pragma once

#include "poker/framework/guides/HandGuideBehaviour.h"

namespace casino::poker {

class PSLHandGuideBehaviour : public HandGuideBehaviour {
public:
    void UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable, PaytableType table) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void OnSetMultiplier(int times);

    engine::Ref<engine::SceneObject> raised;  // lights the row while it is multiplied
    int winnings = 0;
};

}  // namespace casino::poker
