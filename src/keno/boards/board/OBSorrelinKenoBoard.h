// The main board, on which the player picks for all boards. It hands every drawn number to the board whose
// turn it is, and says which boards stand in front and which lie in the shade.
#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "keno/boards/board/BoardTables.h"
#include "keno/core/KenoBoard.h"

namespace casino::keno {

class BoardFace;
class OBSorrelinKenoSlaveBoard;

class OBSorrelinKenoBoard : public KenoBoard {
public:
    // The number of a spot, and whether it is picked now.
    static inline engine::Event<int, bool> OnValuePicked;

    // The main board has index 0, the small board at n in their list has n + 1.
    BoardFace& GetFace(int boardIndex) const;
    // The main board's face and those of all small boards with a bet, in the order of their draws.
    std::vector<BoardFace*> GetPlayingFaces() const;
    int GetActiveSlaveCount() const;
    bool HasActiveSlaveBoard() const { return GetActiveSlaveCount() > 0; }

    int GetBorderIndex(int picks, int hitCount) const;
    engine::Color GetBorderOverlayColor(int picks, int hitCount) const;
    bool GetBorderSparkleState(int picks, int hitCount) const;

    // These give a closer look at one board between rounds: the others lie in the shade for a moment.
    void FocusBoard();
    void FocusSlaveBoard(int index);
    void FocusSlaveBoard(int index, bool shadeOthers);
    void UnFocusBoards();
    // Shades all boards but the selected ones for a moment.
    void HighlightSelectedBoards(const std::vector<BoardFace*>& selected);
    void StartPulseHits() const;

    void EraseAllHits() override;
    void OnPicked(KenoBoardValue& spot) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnChosenDrawn(int number) override;

    virtual const BoardTables& GetTables() const { return classicBoardTables; }

    engine::Ref<BoardFace> face;
    std::vector<engine::Ref<OBSorrelinKenoSlaveBoard>> slaveBoards;

private:
    static constexpr double closerLook = 2.5;  // seconds

    void ShadeAllBut(const std::vector<BoardFace*>& lit, double seconds);

    std::vector<engine::Color> borderOverlayColors;
    engine::Ref<engine::Button> focusButton;
    bool enableBoardShade = true;
    engine::DelayedCall unfocusing;
};

}  // namespace casino::keno
