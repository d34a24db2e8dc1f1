// Scales what some results pay at some stakes, but never a top award, for the pay table on the same object.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

// In a scene: "FullHouse:3:1.5", the result, the stake and the factor.
struct PaytableEvalModification {
    HandResultType eval = HandResultType::Nothing;
    int bet = 0;
    float modification = 1;
};
void ReadField(PaytableEvalModification& entry, std::string_view text, const engine::SceneObject& from);

class PaytableModifier : public engine::Component {
public:
    // 1 for a result and a stake without an entry.
    float GetModifier(HandResultType eval, int bet) const;

protected:
    void Describe(engine::Fields& fields) override;

private:
    std::vector<PaytableEvalModification> paytableModifiers;
};

}  // namespace casino::poker
