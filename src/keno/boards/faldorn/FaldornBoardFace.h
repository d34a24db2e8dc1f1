// A board with three eggs of its own. Those that its draw hatches multiply its win, and a badge says by
// how much.
#pragma once

#include "keno/boards/board/BoardBadge.h"
#include "keno/boards/board/BoardFace.h"
#include "keno/features/EggDisplay.h"
#include "keno/features/EggField.h"

namespace casino::keno {

class FaldornBoardFace : public BoardFace {
public:
    int GetAlternateMultiplier() const { return eggs.Multiplier(); }
    int myWinnings() const override;

    void LayEgg();
    void DrawValue(int number, bool silent) override;
    void EraseAllHits() override;
    // On a board that has won with a multiplier the badge pops up, or with `animate` begins to blink.
    void ShowRoundComplete(bool animate);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<EggDisplay> eggDisplay;
    engine::Ref<BoardBadge> badge;
    engine::Ref<engine::Label> badgeText;
    EggField eggs;
};

}  // namespace casino::keno
