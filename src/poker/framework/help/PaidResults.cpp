#include "poker/framework/help/PaidResults.h"

#include "engine/EnumName.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(PaidResults);

void PaidResults::OnEnable() {
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    if (!paytable) return;
    for (const auto& child : Object().Children()) {
        const auto result = engine::EnumFromName<HandResultType>(child->name);
        child->SetActive(result && paytable->ContainsCategory(*result));
    }
}

}  // namespace casino::poker
