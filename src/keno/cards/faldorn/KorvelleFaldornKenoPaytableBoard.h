// The pays of the shown card, with what its hatched eggs have made of a win.
#pragma once

#include "keno/cards/displays/KorvelleKenoPaytableBoard.h"
#include "keno/cards/round/KorvelleKenoCard.h"

namespace casino::keno {

class KorvelleFaldornKenoPaytableBoard : public KorvelleKenoPaytableBoard {
protected:
    void CallUpdateDisplay(const KorvelleKenoCard& card) override;
};

}  // namespace casino::keno
