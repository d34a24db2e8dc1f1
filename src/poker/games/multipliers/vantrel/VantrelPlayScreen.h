// Vantrel's control bar: with the bonus bet, GAME OVER takes turns with a word on the game.
#pragma once

#include "poker/features/sounds/AllHeldWin.h"

namespace casino::poker {

class VantrelPlayScreen : public AllHeldPlayScreen {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void SetDealButtonEnabled() override;
    void HideGameOver() override;

private:
    void FlashGameOverText();

    engine::Ref<engine::SceneObject> gameTypeInfoLabel;
    engine::DelayedCall flashing;
    bool gameOverActive = false;
};

}  // namespace casino::poker
