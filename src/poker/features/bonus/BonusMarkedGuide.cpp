#include "poker/features/bonus/BonusMarkedGuide.h"

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

void BonusMarkedGuide::Describe(engine::Fields& fields) {
    SplitBetHandGuideBehaviour::Describe(fields);
    fields("bonusMark", bonusMark);
}

void BonusMarkedGuide::UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable,
                                      PaytableType table) {
    SplitBetHandGuideBehaviour::UpdatePaytable(bets, paytable, table);
    if (bonusMark)
        bonusMark->SetActive(BettingSystem::instance->IsBonusBetActive() &&
                             EarnsBonus(paytable.GetGameType()));
}

}  // namespace casino::poker
