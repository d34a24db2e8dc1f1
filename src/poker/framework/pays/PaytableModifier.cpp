#include "poker/framework/pays/PaytableModifier.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(PaytableModifier);

void ReadField(PaytableEvalModification& entry, std::string_view text, const engine::SceneObject& from) {
    const std::vector<std::string_view> parts = engine::SplitList(text, ':');
    if (parts.size() != 3) throw engine::FieldError("'" + std::string(text) + "' is not result:stake:factor");
    engine::ReadField(entry.eval, parts[0], from);
    engine::ReadField(entry.bet, parts[1], from);
    engine::ReadField(entry.modification, parts[2], from);
}

void PaytableModifier::Describe(engine::Fields& fields) { fields("factors", paytableModifiers); }

float PaytableModifier::GetModifier(HandResultType eval, int bet) const {
    for (const PaytableEvalModification& entry : paytableModifiers)
        if (entry.eval == eval && entry.bet == bet) return entry.modification;
    return 1;
}

}  // namespace casino::poker
