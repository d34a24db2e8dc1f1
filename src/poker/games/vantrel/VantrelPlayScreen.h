// Vantrel's control bar: a second press on the draw button hurries the draw, and with the bonus bet GAME OVER
// takes turns with a word on the game.
#pragma once

#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

class VantrelPlayScreen : public PlayScreenInterfaceBehaviour {
public:
    void Jam() override;
    bool isJammingDraw() const { return isJamming; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void ReallyDraw() override;
    void JamDraw() override;
    void SetDealButtonEnabled() override;
    void HideGameOver() override;

private:
    void EndDraw();
    void FlashGameOverText();

    engine::Ref<engine::Label> drawLabel;
    engine::Ref<engine::SceneObject> gameTypeInfoLabel;
    engine::DelayedCall flashing;
    bool gameOverActive = false, isJamming = false;
};

}  // namespace casino::poker
