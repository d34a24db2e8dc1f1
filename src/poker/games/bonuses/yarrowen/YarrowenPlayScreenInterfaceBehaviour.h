// Yarrowen's play bar, which also sums up the deal and the draw. After a win on the deal, a player may forget
// to hold cards: the bar shows a reminder, and asks once before it draws with none held.
#pragma once

#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/games/bonuses/yarrowen/WinSummary.h"

namespace casino::poker {

class YarrowenPlayScreenInterfaceBehaviour : public PlayScreenInterfaceBehaviour {
public:
    void Draw() override;
    void CardClicked() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnPaytableSet(const Paytable& paytable) override;
    void SetTotalBet(const std::string& iTotalBet) override;

private:
    void hideWinContainers();
    void ShowPays();
    void DealEvaluationsBegin();
    void DrawEvaluationsBegin();
    void DealEvaluationsReceived(HandResultType result);
    void DealFinalReceived(HandResultType result);

    engine::Ref<WinSummary> dealSummary, drawSummary;
    engine::Ref<engine::SceneObject> holdReminder, blinkHold;
    bool showHoldReminder = true;  // not yet shown in this game
    int EvalCount = 0;             // the hand whose result comes next
};

}  // namespace casino::poker
