// Keno on several boards in which every board can earn free games. All of them are played on the main board,
// and paid together with the round.
#pragma once

#include "keno/boards/board/BoardFace.h"
#include "keno/boards/round/OBSorrelinKenoGame.h"
#include "keno/features/WithFreeGames.h"

namespace casino::keno {

class OBSorrelinHalvessaKenoGame : public WithFreeGames<OBSorrelinKenoGame> {
public:
    void StartBonus() override;

protected:
    int CountAwards() const override;
    int GetFreeGameWin() const override { return GetDrawnBoard().myWinnings(); }
    void OnRollupComplete() override;
    engine::Routine ShowResult(BoardFace& drawn) override;
    void FinishBoards() override;
};

}  // namespace casino::keno
