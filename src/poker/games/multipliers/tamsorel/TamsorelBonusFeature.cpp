#include "poker/games/multipliers/tamsorel/TamsorelBonusFeature.h"

#include "engine/core/Fields.h"
#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(TamsorelBonusFeature);

void TamsorelBonusFeature::Describe(engine::Fields& fields) {
    BrenthosBonusFeature::Describe(fields);
    fields("awardPanel", multiplierAwardedPanel)("awardBadge", activeMultiplier)("bonusSigns", bonusSigns);
}

void TamsorelBonusFeature::Refresh() {
    BrenthosBonusFeature::Refresh();
    ShowMultiplierAwarded(1);
}

engine::Routine TamsorelBonusFeature::ShiftMultipliersToNextHand() {
    ShowMultiplierAwarded(1);
    return BrenthosBonusFeature::ShiftMultipliersToNextHand();
}

void TamsorelBonusFeature::OnDealComplete(bool isTopAward) {
    if (isTopAward || !BonusEnabled() || !SpawnMultiplierIfAble()) return;
    ShowMultiplierAwarded(GetBadges().front());
    DealingSystem::instance->drawButtonLocks.TakeWhile(*this, FlyToFirstHand());
}

engine::Routine TamsorelBonusFeature::FlyToFirstHand() {
    DealingSystem::instance->tapLocks.Take(*this);
    co_await stops.front()->InitialMove(activeMultiplier->Object());
    DealingSystem::instance->tapLocks.Release(*this);
}

void TamsorelBonusFeature::ShowMultiplierAwarded(int multiplier) const {
    activeMultiplier->Show(multiplier);
    multiplierAwardedPanel->SetActive(multiplier > 1);
    bonusSigns->SetActive(multiplier < 2);
}

}  // namespace casino::poker
