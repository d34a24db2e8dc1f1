#include "poker/games/wheels/drelvin/DrelvinDealingSystem.h"

#include "engine/core/Fields.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/guides/GameTypeSpecific.h"
#include "poker/games/wheels/drelvin/DrelvinActivation.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(DrelvinDealingSystem);
REGISTER_COMPONENT(DrelvinHandGuideBehaviour);

void DrelvinDealingSystem::PlayWinSound(int iHandIndex, HandResultType Result) {
    if (iHandIndex >= GetHandsBet() - 1) return;
    if (!bCountUpWinSounds)
        AudioManagerBehaviour::PlayWinSound(0);
    else
        ResultSounds::PlayWinOrLoss(Result);
}

void DrelvinDealingSystem::PlayDealWinSound(int iHandIndex, HandResultType Result) {
    if (GetHandsBet() == 1 || iHandIndex < GetHandsBet() - 1) ResultSounds::PlayWinSoundFromResult(Result);
}

void DrelvinHandGuideBehaviour::Describe(engine::Fields& fields) {
    BonusMarkedGuide::Describe(fields);
    fields("metal", metal)("metals", metals);
}

bool DrelvinHandGuideBehaviour::EarnsBonus(GameType type) const {
    return DrelvinActivation::GetBonusActivation(Hand, AreDeucesWild(type)) != WheelType::None;
}

void DrelvinHandGuideBehaviour::UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable,
                                               PaytableType table) {
    BonusMarkedGuide::UpdatePaytable(bets, paytable, table);
    const WheelType type = DrelvinActivation::GetBonusActivation(Hand, AreDeucesWild(paytable));
    if (metal && type != WheelType::None) metal->SetName(metals.at(static_cast<size_t>(type) - 1));
}

}  // namespace casino::poker
