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
    // Counts from the next update on.
    void SetMultiplier(int newMultiplier) { multiplier = newMultiplier; }

protected:
    void Describe(engine::Fields& fields) override;

    virtual std::string PayText(const Paytable& paytable, int stake, PaytableType table) const;

    engine::Ref<engine::Label> handLabel, equalLabel;
    engine::Ref<engine::SceneObject> equalBG;  // the single panel, with equalLabel on it
    int multiplier = 1;
};

// One pay. While hands play different bets it keeps the last one.
class NoSplitHandGuideBehaviour : public HandGuideBehaviour {
public:
    void UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable, PaytableType table) override;
};

// Two pays side by side while hands play different bets.
class SplitBetHandGuideBehaviour : public HandGuideBehaviour {
public:
    void UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable, PaytableType table) override;

protected:
    void Describe(engine::Fields& fields) override;

    engine::Ref<engine::SceneObject> splitBG;
    engine::Ref<engine::Label> lowBetLabel, highBetLabel;
};

}  // namespace casino::poker
