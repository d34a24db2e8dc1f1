// A board whose last ball gets the scarab. If that ball falls on a pick in a draw that wins, the board earns
// free games.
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
    // Shows the paid draw again, after the free games.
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
