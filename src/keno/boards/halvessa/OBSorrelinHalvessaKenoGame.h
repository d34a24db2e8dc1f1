// Keno on several boards in which every board can earn free games. All of them are played on the main board,
// and paid together with the round.
#pragma once

#include "keno/boards/round/OBSorrelinKenoGame.h"

namespace casino::keno {

class OBSorrelinHalvessaKenoGame : public OBSorrelinKenoGame {
public:
    static int CountEligibleBoards();

    int GetWinnings() const override;
    int GetWinningsSoFar() const override;

protected:
    void DrawAnimationsComplete() override;
    void OnRollupComplete() override;
    engine::Routine ShowResult(BoardFace& drawn) override;
    void FinishBoards() override;
};

}  // namespace casino::keno
