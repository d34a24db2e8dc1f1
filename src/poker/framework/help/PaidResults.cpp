#include "poker/framework/help/PaidResults.h"

#include <algorithm>

#include "engine/EnumName.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(PaidResults);

void PaidResults::OnEnable() {
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    if (!paytable) return;
    for (const auto& child : Object().Children())
        child->SetActive(std::ranges::any_of(paytable->GetValues(), [&](const PaytableValue& row) {
            return engine::EnumName(row.eval) == child->name;
        }));
}

}  // namespace casino::poker
