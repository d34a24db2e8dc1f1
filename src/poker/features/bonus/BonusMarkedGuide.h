// A hand guide with a mark, which shows while the bonus bet is on if the result of the guide earns
// that bonus.
#pragma once

#include "poker/framework/guides/SplitBetHandGuideBehaviour.h"

namespace casino::poker {

class BonusMarkedGuide : public SplitBetHandGuideBehaviour {
public:
    void UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable, PaytableType table) override;

protected:
    void Describe(engine::Fields& fields) override;
    virtual bool EarnsBonus(GameType type) const = 0;

private:
    engine::Ref<engine::SceneObject> bonusMark;
};

}  // namespace casino::poker
