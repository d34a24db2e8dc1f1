// ZP keno: in a round that wins, the spots and hits of each card earn it a multiplier for its next game.
#pragma once

#include "keno/cards/round/KorvelleKenoGame.h"

namespace casino::keno {

class ZPKenoGame : public KorvelleKenoGame {
public:
    // What that many hits on that many spots earn; 1 is nothing.
    static int GetNextGameMultiplier(int picks, int hits);

    // Brings the multipliers that were earned into play, before the draw.
    engine::Routine AnimateMultipliers();
    void ClearLastGame() override;

protected:
    void OnEnable() override;

private:
    void SetMultipliers_Next();
    void SetMultipliers_Curr();
    int GetHighestMultiplier() const;
};

}  // namespace casino::keno
