#include "keno/single/yselde/YseldeKenoPaytableBoard.h"

#include "engine/core/Fields.h"
#include "keno/single/yselde/YseldeKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(YseldeKenoPaytableBoard);

void YseldeKenoPaytableBoard::Describe(engine::Fields& fields) {
    KenoPaytableBoard::Describe(fields);
    fields("offerColor", triggerBonusColor);
}

void YseldeKenoPaytableBoard::OnHit(int newHits) {
    KenoPaytableBoard::OnHit(newHits);
    RestartDisplayingWins();
}

void YseldeKenoPaytableBoard::UpdateDisplay(int picks, int bet, float multiplier) {
    KenoPaytableBoard::UpdateDisplay(picks, bet, multiplier);
    if (picks >= KenoGame::instance->minimumPicks) UpdateTexts(picks);
}

void YseldeKenoPaytableBoard::UpdateTexts(int picks) {
    for (int hitCount = 1; hitCount <= picks; ++hitCount)
        if (const auto row = RowOfHits(hitCount); row && YseldeKenoGame::ShouldTriggerYselde(picks, hitCount))
            SetRowColor(*row, triggerBonusColor);
}

void YseldeKenoPaytableBoard::ClearBoard() {
    StopDisplayingWins();
    KenoPaytableBoard::ClearBoard();
}

}  // namespace casino::keno
