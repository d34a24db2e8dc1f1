// The first of Ambrevo's boards, which represents all eight in the round: it opens one of them at a time for
// picking, clears them together, and shows the winners in turn.
#pragma once

#include <vector>

#include "keno/core/KenoBoard.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class AmbrevoKenoBoard;

class AmbrevoKenoMainBoard : public KenoBoard {
public:
    // All eight by index; this one comes first.
    static const std::vector<engine::Ref<AmbrevoKenoBoard>>& GetBoards() {
        return Instance<AmbrevoKenoMainBoard>()->boards;
    }

    void OnBoardButtonPressed(const AmbrevoKenoBoard& chosen);
    void QuickPickAll() const;
    void EraseAllPicks() override;
    void EraseAllHits() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    // Every visit begins with new picks, so none are loaded or saved.
    void OnStart() override;
    void OnDestroy() override {}

private:
    void OnGameStateBegins(KenoGameStateManager::GameState state);
    engine::Routine CycleWinAnimations();

    std::vector<engine::Ref<AmbrevoKenoBoard>> boards;
    engine::RunningRoutine winCycle;
};

}  // namespace casino::keno
