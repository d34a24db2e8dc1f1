// Drelvin's feature: at the full bet, the dealt hand can win a wheel. When the round's own win has been
// counted, the mine opens, the player swipes that wheel, and its prize is counted on top.
#pragma once

#include "poker/framework/kit/BusListener.h"
#include "poker/framework/round/GameStateType.h"
#include "poker/games/wheels/drelvin/DrelvinCarousel.h"

namespace casino::poker {

class DrelvinBonusManager : public BusListener {
public:
    static inline engine::Ref<DrelvinBonusManager> instance;

    // The wheel that has been won, from the deal until it pays; None at other times.
    WheelType GetCurrentWheel() const { return currentActiveWheel; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;
    void OnStart() override;

private:
    void DealEvaluationReceived(HandResultType result);
    void OnStateChange(GameStateType next);
    engine::Routine ShowWheel();
    engine::Routine WaitForSwipe(engine::Ref<DrelvinWheel> wheel);
    engine::Routine PlaySpinPrompts();
    engine::Routine HideWheelAndPay(int prize);
    void HideCongratulations();

    engine::Ref<DrelvinCarousel> carousel;
    engine::Ref<engine::SceneObject> mine, wheelsBackground, logos;

    WheelType currentActiveWheel = WheelType::None;
};

}  // namespace casino::poker
