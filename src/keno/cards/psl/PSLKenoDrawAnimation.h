// A draw that stops for the reel, and that the player can hurry.
#pragma once

#include "keno/cards/zp/ZPKenoDrawAnimation.h"

namespace casino::keno {

class PSLKenoDrawAnimation : public ZPKenoDrawAnimation {
public:
    void BeginAnimation() override;
    // How many balls came before the one that is being shown.
    int GetDrawCount() const { return drawCount; }
    void PauseDraw(bool shouldPause) { pauseDraw = shouldPause; }
    void SetSpeedMultiplier(int times) { speedMultiplier = times; }

protected:
    float GetPauseBefore(size_t position) const override;
    bool IsHeld() const override { return pauseDraw; }
    void DrawChosen(size_t index, int value) override;

private:
    int speedMultiplier = 1;
    int drawCount = 0;
    bool pauseDraw = false;
};

}  // namespace casino::keno
