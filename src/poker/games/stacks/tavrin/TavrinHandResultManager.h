// Shows what Tavrin's rows and columns have won, with a total for each. Every card belongs to both, so after
// the round they take turns.
#pragma once

#include <array>
#include <optional>

#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/games/stacks/tavrin/TavrinVerticalPayTable.h"

namespace casino::poker {

class TavrinHandResultManager : public BusListener {
public:
    void DropMultiplier(int multiplier);
    // Hides what the rows have won, to make way for the columns.
    void BeginColumns();
    // The row is that of the pay table; a column without one is dimmed.
    void SetVerticalWinResult(int column, const TavrinVerticalWin* row, int multiplier);
    void ShowVerticalTotal(int total) { verticalTotal->SetText(CreditsText(total)); }
    // Shows rows and columns in turn, until the next deal or bet; only the rows if no card was drawn.
    void ShowWins();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnFrame() override;

private:
    void ShowHorizontalTotal(bool isFinal);
    void ShowRows(bool areShown);
    void ShowColumn(int column, bool isShown);
    void ShowBets();
    void ShowVerticalBet();
    void Clear();

    // Each has a "Bet", and a "Win" with the labels "Name", "Amount" and "Badge".
    std::vector<engine::Ref<engine::SceneObject>> columns;
    engine::Ref<engine::SceneObject> wreath, horizontalGlow, verticalGlow, verticalPanel;
    engine::Ref<engine::Label> wreathNumber, horizontalTotal, verticalTotal;
    float timeBetweenWins = 3;  // seconds

    std::array<const TavrinVerticalWin*, 5> columnWins{};
    std::optional<double> cyclingSince;
    bool showsHorizontal = true;
};

}  // namespace casino::poker
