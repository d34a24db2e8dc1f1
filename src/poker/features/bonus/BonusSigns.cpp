#include "poker/features/bonus/BonusSigns.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(BonusSigns);

void BonusSigns::Describe(engine::Fields& fields) { fields("bonusOn", bonusOn)("betUp", betUp); }

void BonusSigns::OnEnable() {
    Listen(BettingSystem::onBetChanged, &BonusSigns::Refresh);
    if (BettingSystem::instance) Refresh();
}

void BonusSigns::Refresh() {
    const bool isOn = BettingSystem::instance->EveryHandHasBonus();
    if (isOn && !bonusOn->IsSwitchedOn()) engine::Punch(*bonusOn, 0.12f, 0.3f);
    bonusOn->SetActive(isOn);
    betUp->SetActive(!isOn);
}

}  // namespace casino::poker
