// Counts the results of a draw to many hands, in one row for each result that came. The first rows may have
// places of their own; the others share a column, three to a page, which turns its pages by itself.
#pragma once

#include <vector>

#include "poker/features/manyhands/KM100_DoubleWinIndicator.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class KM100_WinIndicatorController : public BusListener {
public:
    // The row, and the colour, of a result: 0 to 15. Results that have none of their own share 0.
    static int GetIndicatorIndex(HandResultType result);
    static engine::Color GetIndicatorColor(HandResultType result);

    void HideAllIndicators();
    // Only hand 0 has an indicator of its own.
    void HideIndicator(int hand);

protected:
    static constexpr int rowsOnPage = 3;

    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnFrame() override;

    virtual void DealEvaluationReceived(HandResultType result);
    virtual void EvaluationsBegin();
    // Called once for each drawn hand, in the order of the hands.
    virtual void EvaluationReceived(HandResultType result);
    virtual void ShowHandZeroWinIndicator(HandResultType result, int amount);
    virtual int MapResultToIndex(HandResultType result) const { return GetIndicatorIndex(result); }
    virtual engine::Color GetResultColor(HandResultType result) const { return GetIndicatorColor(result); }
    // Counts one hand. A row shows the win of the first hand that had its result.
    virtual void CreateWinIndicator(HandResultType result, int winnings);
    // Pages count from 1.
    virtual void SetPage(int page);

    // What a result wins on a hand, with its multiplier, and by the bonus table if its bonus bet is on.
    static int WinOf(HandResultType result, int hand);

    std::vector<engine::Ref<KM100_DoubleWinIndicator>> DoubleWinIndicators;
    engine::Ref<KM100_SingleWinIndicator> singleWinIndicator;  // a scene may do without
    std::vector<KM100_DoubleWinIndicator*> WinIndicators;      // those placed in this game, in their order
    int ResultIndex = 0;                                       // the hand whose result comes next
    int PageIndex = 1;
    float FlipPageTime = 0;  // seconds since the page was turned

private:
    KM100_DoubleWinIndicator& FreeIndicatorFor(HandResultType result) const;
    void Place(KM100_DoubleWinIndicator& row);
    int CountPages() const;

    engine::Ref<engine::SceneObject> fixedColumn, pagedColumn;  // they only mark places
    engine::Ref<engine::Label> pageLabel;
    int fixedRows = 3;
    bool showsNewestPage = true;     // a row that begins a page turns to it
    bool restartsFlipOnWin = false;  // no page is turned by itself while wins keep coming
};

}  // namespace casino::poker
