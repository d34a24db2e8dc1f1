// The view of a hand with a bet of its own. Its bet and its result are gold while no other hand has a higher
// bet, and silver otherwise.
#pragma once

#include "poker/framework/views/HandInterfaceBehaviour.h"

namespace casino::poker {

class StandardSplitHandInterfaceBehaviour : public HandInterfaceBehaviour {
public:
    using HandInterfaceBehaviour::SetCurrentBet;
    void SetCurrentBet(int iBet) override;
    void Enable() override { BaseEnable(); }
    void Disable() override { BaseDisable(); }
    virtual void SetGold(bool gold);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;
    void UpdatePayTable(const std::vector<int>& bets) override;

    engine::Ref<engine::Picture> betIndicator;
    engine::Ref<engine::Label> betIndicatorText;
    std::string goldResult;  // the scene's own plate behind the result
    bool bGold = true;
};

}  // namespace casino::poker
