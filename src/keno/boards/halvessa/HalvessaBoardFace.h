// A board whose last ball gets the scarab. On one of its picks, in a draw that wins, that earns free games.
#pragma once

#include "keno/boards/board/BoardBadge.h"
#include "keno/boards/board/BoardFace.h"
#include "keno/features/DrawRecord.h"

namespace casino::keno {

class HalvessaBoardFace : public BoardFace {
public:
    bool EligibleForBonus() const {
        return record.Last() > 0 && GetValue(record.Last()).IsPicked() && HasWin();
    }

    void DrawValue(int number, bool silent) override;
    void EraseAllHits() override;
    void DisplayScarab();
    // On a board that has earned free games the badge pops up, or with `animate` begins to blink.
    void ShowBonusEligible(bool animate);
    // After free games: the draw that led to them.
    void ShowPreBonusBoard();

protected:
    void Describe(engine::Fields& fields) override;
    void PlayDrawnSound(const KenoBoardValue& spot) const override;

private:
    engine::Ref<engine::SceneObject> scarab;
    engine::Ref<BoardBadge> badge;
    DrawRecord record;  // of the paid draw
};

}  // namespace casino::keno
