// A small panel beside the hands that names one result and shows what it pays at the bets on the table.
#pragma once

#include "engine/core/Component.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/Records.h"

namespace engine {
class Label;
}

namespace casino::poker {

class HandGuideBehaviour : public engine::Component {
public:
    HandResultType Hand = HandResultType::Nothing;

    // Makes it the guide of that result.
    virtual void Initialise(HandResultType result, std::string_view name);
    virtual void UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable,
                                PaytableType table) = 0;
    // Takes effect at the next update.
    void SetMultiplier(int newMultiplier) { multiplier = newMultiplier; }

protected:
    void Describe(engine::Fields& fields) override;

    // Hands without a bet do not make a split.
    static bool IsSplit(const HandGuideBetInfo& bets) {
        return bets.Bets.size() > 1 && bets.Bets.front() > 0;
    }
    virtual std::string PayText(const Paytable& paytable, int stake, PaytableType table) const;

    engine::Ref<engine::Label> handLabel, equalLabel;
    engine::Ref<engine::SceneObject> equalBG;  // the single panel, with equalLabel on it
    int multiplier = 1;
};

}  // namespace casino::poker
