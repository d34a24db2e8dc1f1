// The pays of the shown card, and what the free games of the last round have won.
#pragma once

#include "engine/ui/Label.h"
#include "keno/cards/displays/KorvelleKenoPaytableBoard.h"

namespace casino::keno {

class KorvelleHalvessaKenoPaytableBoard : public KorvelleKenoPaytableBoard {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void ShowBonusLabel(bool show, int bonusWin);

    engine::Ref<engine::Label> bonusWinLabel;
};

}  // namespace casino::keno
