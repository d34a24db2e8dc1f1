// Counts the hits from 0, and says after the free games what they have added.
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
