// The pay table under the main board, in slots that carry the colours of the boards' borders. After a win the
// rows of all winning boards flash, and the boards with equal hits light up together, group after group.
#pragma once

#include <vector>

#include "engine/ui/Picture.h"
#include "keno/core/KenoPaytableBoard.h"

namespace casino::keno {

class BoardFace;

class OBSorrelinKenoPaytableBoard : public KenoPaytableBoard {
public:
    // Whether the winning rows are lit now.
    static inline engine::Event<bool> OnPaytableFlash;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    void OnGameStateBegins(KenoGameStateManager::GameState state) override;
    void UpdateDisplay(int picks, int bet, float multiplier) override;
    void ClearBoard() override;
    engine::Routine DisplayWinnings() override;
    void StopDisplayingWins() override;
    void OnFlash(bool isLit) override { OnPaytableFlash.Raise(isLit); }

    // The slots for that many paying hit counts, from the highest down.
    virtual std::vector<size_t> GetTextGroupsTableLayout(size_t count) const;
    // `count` slots, one after the other.
    static std::vector<size_t> SlotsFrom(size_t first, size_t count);

private:
    using HitGroup = std::vector<BoardFace*>;

    // The winning boards by their hits, in the order of their draws.
    static std::vector<HitGroup> GetHitGroups();
    void OnRollupComplete();
    engine::Routine HighlightHitGroups(std::vector<HitGroup> groups);

    std::vector<engine::Ref<engine::SceneObject>> textGroups;  // the slots, shown while they list something
    std::vector<engine::Ref<engine::Picture>> colorMarks;
    bool highlightWinningBoards = true;
    engine::RunningRoutine highlighting;
};

}  // namespace casino::keno
