// The pay table of the game with free games. It counts the hits from 0, and after the free games it says what
// they have won.
#pragma once

#include "keno/core/KenoPaytableBoard.h"

namespace casino::keno {

class HalvessaKenoPaytableBoard : public KenoPaytableBoard {
protected:
    void OnEnable() override;
    void HideHitLabel() override;

private:
    void ShowBonusLabel();
};

}  // namespace casino::keno
