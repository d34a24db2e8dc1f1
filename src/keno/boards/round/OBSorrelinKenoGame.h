// Keno on several boards: one set of picks meets a draw of its own on the main board and then on every small
// board that has a bet. All of that is one round, with one bet and one win.
#pragma once

#include <vector>

#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class BoardFace;

class OBSorrelinKenoGame : public KenoGame {
public:
    // Raised after every draw, with the board that it was for.
    static inline engine::Event<const BoardFace&> OnDrawComplete;

    // True from the end of the main board's draw until the last small board has shown its result.
    static bool IsPerformingAdditionalDraws() {
        return KenoGameStateManager::instance->isPlayingAdditionalRounds;
    }
    // The board that the numbers of the running draw go to.
    BoardFace& GetDrawnBoard() const;
    bool HasAlreadyClearedLastGame() const { return hasAlreadyClearedLastGame; }

    int GetWinnings() const override { return gameData.RoundPayout; }
    void UpdatePickCount(int picked) override;
    void StartDraw() override;
    int DrawFromBag() override;
    void ClearLastGame() override;

protected:
    using GameState = KenoGameStateManager::GameState;

    void Describe(engine::Fields& fields) override;
    void DrawAnimationsComplete() override;
    void OnRollupComplete() override;

    // What a board shows when its draw is over. The round waits for it.
    virtual engine::Routine ShowResult(BoardFace& drawn);
    // Called when the last board has shown its result.
    virtual void FinishBoards();

private:
    engine::Routine ContinueAdditionalDraws(BoardFace& drawn);

    bool focusAdditionalDraws = false;
    std::vector<int> boardPicks;  // forced numbers, which come first in every draw of the round
    int currentSlaveIndex = 0;
    bool hasAlreadyClearedLastGame = false;
};

}  // namespace casino::keno
