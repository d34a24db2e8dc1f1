// Keno with free games: they are earned when the last ball of a round that wins falls on a pick.
#pragma once

#include "keno/core/KenoGame.h"

namespace casino::keno {

class HalvessaKenoGame : public KenoGame {
public:
    int GetWinnings() const override;
    int GetWinningsSoFar() const override;
    // Of the draw on the board alone, be it paid for or free.
    int GetDrawWinnings() const { return KenoGame::GetWinnings(); }

protected:
    void DrawAnimationsComplete() override;
};

}  // namespace casino::keno
