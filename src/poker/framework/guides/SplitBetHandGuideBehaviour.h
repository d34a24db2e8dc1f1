// A guide that shows two pays side by side while hands play different bets.
#pragma once

#include "poker/framework/guides/HandGuideBehaviour.h"

namespace casino::poker {

class SplitBetHandGuideBehaviour : public HandGuideBehaviour {
public:
    void UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable, PaytableType table) override;

protected:
    void Describe(engine::Fields& fields) override;

    engine::Ref<engine::SceneObject> splitBG;
    engine::Ref<engine::Label> lowBetLabel, highBetLabel;
};

}  // namespace casino::poker
