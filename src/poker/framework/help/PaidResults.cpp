#include "poker/framework/help/PaidResults.h"

#include "engine/EnumName.h"
#include "poker/framework/guides/ResultName.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(PaidResults);

void PaidResults::OnEnable() {
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    if (!paytable) return;
    for (const auto& child : Object().Children()) {
        const auto result = engine::EnumFromName<HandResultType>(child->name);
        const bool isPaid = result && paytable->ContainsCategory(*result);
        child->SetActive(isPaid);
        if (isPaid)
            ShowResultName(child->Need("Title").Need<engine::Label>(), paytable->GetHandName(*result));
    }
}

}  // namespace casino::poker
