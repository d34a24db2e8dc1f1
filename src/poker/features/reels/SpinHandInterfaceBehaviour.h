// The view of a grid's middle row, whose cards the reels show. It draws the lines that are bet, and after the
// draw shows the winning ones: all together, then one after another for as long as the table rests.
#pragma once

#include <string>
#include <vector>

#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "poker/features/reels/SpinCardHighlightBehaviour.h"
#include "poker/framework/lines/LineHandInterfaceBehaviour.h"

namespace casino::poker {

class SpinHandInterfaceBehaviour : public LineHandInterfaceBehaviour {
public:
    using LineHandInterfaceBehaviour::SetCurrentBet;

    SpinCardHighlightBehaviour& GetLines() const { return *cardHighlight; }
    // The wins of this round, in the order of the lines.
    const std::vector<HandMask>& GetWins() const { return wins; }
    // For a game that first reads the lines out; on other grids the cycle starts on its own.
    void StartWinCycle();

    void SetCurrentBet(int iLine, int iBet) override;
    void HideAllCards() override;
    void HideHandIndicator() override;
    // The plate names only the dealt hand.
    void ShowStandardEvaluation(HandResultType result) override;
    void ShowWinnings(HandResultType, int) override {}

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    virtual std::string PayText(const HandMask& win) const { return CreditsText(win.iWinnings); }
    // Called each time that the show moves on, with the wins that are now in view.
    virtual void OnWinsShown(std::span<const HandMask> /*shown*/) {}

    // The box on a winning line: a picture to tint, with a "Name" and a "Pay". A small grid has no box.
    engine::Ref<engine::SceneObject> payBox;

private:
    void OnLinePaid(const HandMask& mask);
    void OnCollect();
    engine::Routine CycleWins(float delay);
    void ShowWin(const HandMask& win);

    engine::Ref<SpinCardHighlightBehaviour> cardHighlight;
    engine::Ref<engine::Label> HandWinMessage;
    bool isReadOut = false, cyclesBackwards = false;
    float ShowWinLinesTime = 2, DelayBetweenResults = 2;  // seconds

    std::vector<HandMask> wins;
    engine::RunningRoutine cycling;
};

}  // namespace casino::poker
