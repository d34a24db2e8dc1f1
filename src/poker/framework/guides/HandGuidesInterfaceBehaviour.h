// Keeps the guides below it, and the bet numbers over them, in line with the bets and the active paytable.
// The guide of a result flashes from the moment that a hand has it.
#pragma once

#include <vector>

#include "poker/framework/guides/HandGuideBehaviour.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class HandGuidesInterfaceBehaviour : public BusListener {
public:
    static inline engine::Ref<HandGuidesInterfaceBehaviour> instance;

    // Every guide shows its pay times this, until it is set to 1 again.
    void SetMultiplier(int multiplier);
    virtual void Flash(HandResultType result);
    void StopFlashing();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

    virtual void OnPaytableSet(const Paytable& newPaytable);
    virtual void UpdatePayTable_Standard();
    virtual bool MustUpdateBetNumbers() const { return bUpdateBetNumbers; }
    virtual void UpdateBetNumbers();
    virtual void SetBetState(int lowerBet, int topBet);

    std::vector<engine::Ref<HandGuideBehaviour>> HandGuides;
    engine::Ref<const Paytable> paytable;
    HandGuideBetInfo bets{{1}};  // as last announced

    bool bUpdateBetNumbers = true;
    bool includeBonusInTopBetNumbers = false;
    bool useBonusPaytableAtBetMax = false;

private:
    void UpdatePayTable(const std::vector<int>& newBets) { UpdatePayTableInHG({newBets}); }
    void UpdatePayTableInHG(const HandGuideBetInfo& newBets);
};

}  // namespace casino::poker
