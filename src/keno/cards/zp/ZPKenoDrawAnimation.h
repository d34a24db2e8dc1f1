// A draw that goes on at half its speed once a card has a big win.
#pragma once

#include "keno/cards/displays/KorvelleKenoDrawAnimation.h"

namespace casino::keno {

class ZPKenoDrawAnimation : public KorvelleKenoDrawAnimation {
protected:
    float GetPauseBefore(size_t position) const override;

private:
    static bool CardHasBigWin();
};

}  // namespace casino::keno
