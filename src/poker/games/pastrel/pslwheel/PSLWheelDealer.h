// Pastrel Wheel's dealer. At the bonus bet, the deal may stop after any card for the bonus card. This brings
// a multiplier for every hand, or the wheel, which is played after the draw, before the win is counted.
#pragma once

#include "poker/features/wheel/CindrelWinDisplay.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/kit/ForcedOutcome.h"
#include "poker/framework/round/GameStateType.h"
#include "poker/games/pastrel/pslwheel/PSLBonusCard.h"
#include "poker/games/pastrel/pslwheel/PSLWheel_Wheel.h"

namespace casino::poker {

class PSLWheelDealer : public DealingSystem {
public:
    // The next deal uses it up, even one without the bonus bet.
    ForcedOutcome<PSLWheelBonusLogic::Award> forcedAward;

    void BeginDealing() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void AfterCard(const DealCardRequest& card) override;
    void OnDealEnded(bool isTopAward) override;

private:
    void OnGameStateChange(GameStateType next);
    engine::Routine PlayBonusCard(int slot);
    engine::Routine PlayWheel();

    engine::Ref<PSLBonusCard> bonusCard;
    engine::Ref<PSLBonusBox> bonusBox;
    engine::Ref<PSLWheel_Wheel> wheel;

    PSLWheelBonusLogic::Award award;
    std::optional<int> CardIndex;  // where this deal has a bonus card
};

}  // namespace casino::poker
