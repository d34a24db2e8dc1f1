#include "ingame/trainer/BonusChangesHolds.h"

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(BonusChangesHolds);

void BonusChangesHolds::Describe(engine::Fields& fields) {
    fields("inBonusScales", isInBonusScales)("decisive", isDecisive);
    fields("aboveBet", aboveBet)("families", families);
}

bool BonusChangesHolds::IsLeftAside() {
    const Paytable* table = GameStateManagerBehaviour::GetActivePaytable();
    if (!instance || !table) return false;
    if (!instance->families.empty() && std::ranges::count(instance->families, table->family) == 0)
        return false;
    if (instance->aboveBet > 0) return BettingSystem::instance->GetCurrentBet(0) > instance->aboveBet;
    if (BettingSystem::instance->GetTotalBonusBet() == 0) return false;
    return !(instance->isInBonusScales && table->useBonusFamily && table->bonusFamily != table->family);
}

}  // namespace casino::poker
