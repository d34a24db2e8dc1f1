#include "poker/games/multipliers/brenthos/BrenthosRound.h"

#include "engine/core/Fields.h"
#include "engine/ui/Picture.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/multipliers/brenthos/BrenthosAudio.h"
#include "poker/games/multipliers/brenthos/BrenthosBonusFeature.h"

namespace casino::poker {

REGISTER_COMPONENT(BrenthosGameStateController);
REGISTER_COMPONENT(BrenthosDealingSystem);
REGISTER_COMPONENT(BrenthosHandInterface);
REGISTER_COMPONENT(BrenthosPlayScreen);

bool BrenthosGameStateController::InterceptGameState(GameStateType nextState) {
    if (nextState == GameStateType::Dealing && BrenthosBonusFeature::BonusEnabled()) {
        BrenthosBonusFeature& feature = *BrenthosBonusFeature::instance;
        LockWhile(feature, feature.ShiftMultipliersToNextHand());
    } else if (nextState == GameStateType::Drawing) {
        const Hand& hand = DealingSystem::instance->GetHand(0);
        ResultSounds::PlayIfAllHeld(hand, hand.GetResult());
    }
    return false;
}

void BrenthosDealingSystem::OnDealEnded(bool isTopAward) {
    BrenthosBonusFeature::instance->OnDealComplete(isTopAward);
    DealingSystem::OnDealEnded(isTopAward);
}

void BrenthosHandInterface::Describe(engine::Fields& fields) {
    StandardSplitHandInterfaceBehaviour::Describe(fields);
    fields("bonusResult", bonusResult);
}

void BrenthosHandInterface::SetWinningIndicator(int win) {
    StandardSplitHandInterfaceBehaviour::SetWinningIndicator(win);
    if (GetMultiplier() < 2) return;
    handIndicatorObject->Need<engine::Picture>().SetName(bonusResult);
    BrenthosAudio::Instance().PlayMultiWin();
}

void BrenthosHandInterface::HideHandIndicator() {
    StandardSplitHandInterfaceBehaviour::HideHandIndicator();
    SetGold(true);
}

engine::Routine BrenthosPlayScreen::WaitForAllHeldSoundToEnableJam() {
    while (ResultSounds::IsAllHeldPlaying()) co_await engine::NextFrame();
    if (GameStateManagerBehaviour::GetState() == GameStateType::CollectWinnings)
        PlayScreenInterfaceBehaviour::SetJamButtonEnabled();
}

}  // namespace casino::poker
