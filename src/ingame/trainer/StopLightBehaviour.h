// The strategy trainer, which steps in between a press on DRAW and the draw. A hold that is not the best
// lights the yellow or the red lamp and is refused, until the player changes it or presses DRAW again. All of
// this happens within the press.
#pragma once

#include "ingame/trainer/StopLightInterfaceBehaviour.h"

namespace casino::poker {

class StopLightBehaviour : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void HideLights();

    void CheckScenario(const StopLightScenario& scenario);
    bool Applies() const;
    bool PreventsDraw(const StopLightScenario& scenario);

    engine::Ref<StopLightInterfaceBehaviour> Interface;
    engine::Ref<StopLightStatsBehaviour> stats;
    bool bOnByDefault = false;  // judges players below gold too, not only in Jacks or Better

    std::optional<std::array<bool, cardsInHand>> refusedHolds;  // at the last press of this hand
};

}  // namespace casino::poker
