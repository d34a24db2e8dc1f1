// A pay table that stays on the play screen. The column of the bet is lit, and the row of the result that a
// hand view announced last flashes. Its scene gives it a grid, and neither a panel nor buttons.
#pragma once

#include "poker/framework/guides/SeePaysTable.h"

namespace casino::poker {

class OBR_GameSeePays : public SeePaysTable {
protected:
    void OnEnable() override;
    // A bet that has no column lights none.
    void ShowBet() override;

    virtual void UpdateBet();
    virtual void Blink(HandResultType result) { grid->FlashRow(result); }
    virtual void StopBlinking() { grid->StopFlashing(); }

private:
    void BlinkWinningRow(HandResultType result);

    bool keepBlinking = false;
};

}  // namespace casino::poker
