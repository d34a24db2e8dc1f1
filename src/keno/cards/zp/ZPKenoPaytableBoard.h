// The pays of the shown card, whose hits on the board blink with the column that they won.
#pragma once

#include "keno/cards/displays/KorvelleKenoPaytableBoard.h"

namespace casino::keno {

class ZPKenoPaytableBoard : public KorvelleKenoPaytableBoard {
protected:
    void OnFlash(bool isLit) override;
};

}  // namespace casino::keno
