// Tavrin's dealer. With the vertical bet, the held cards draw a multiplier before the draw, and after it
// every column without a held card is paid as a hand.
#pragma once

#include "poker/features/forcing/ForcingButton.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/games/stacks/tavrin/TavrinHandResultManager.h"

namespace casino::poker {

class TavrinDealingSystem : public DealingSystem {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    bool MayStep() const override { return IsDrawing() || DealingSystem::MayStep(); }
    void OnDrawCard(const DealCardRequest& R) override;

private:
    void OnChange(GameStateType next);
    engine::Routine CheckForMultiplier();
    engine::Routine EvaluateVerticalWins();

    engine::Ref<TavrinHandResultManager> results;
    engine::Ref<ForcingButton> forcedMultiplier;
    int verticalMultiplier = 1;
};

}  // namespace casino::poker
