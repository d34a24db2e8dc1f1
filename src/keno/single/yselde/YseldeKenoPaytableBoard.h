// The pay table of the game with the offer of extra balls. It lists every number of hits, those that earn the
// offer in a colour of their own, and follows the hits while the balls are drawn.
#pragma once

#include "keno/core/KenoPaytableBoard.h"

namespace casino::keno {

class YseldeKenoPaytableBoard : public KenoPaytableBoard {
protected:
    void Describe(engine::Fields& fields) override;
    void OnHit(int newHits) override;
    void UpdateDisplay(int picks, int bet, float multiplier) override;
    void ClearBoard() override;

private:
    void UpdateTexts(int picks);

    engine::Color triggerBonusColor = engine::white;
};

}  // namespace casino::keno
