// Ibrandel's pays. Five credits are paid as the highest bet is in any game; each further one lifts the better
// hands by a fifth of the way to their pay at ten. The weakest hands are exempt, and stay where they are.
#pragma once

#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class IbrandelPaytable : public Paytable {
public:
    static constexpr int plainBet = 5, fullBet = 10;

    // From 0 to 5: how many steps that result is lifted at this stake.
    int StageOf(HandResultType result, int stake) const;
    // The same on the active table.
    static int ActiveStageOf(HandResultType result, int stake);

protected:
    int CalcWinnings(Rows vals, int stake, float payMod, HandResultType eval) const override;

private:
    // None for an exempt result.
    const int* FullPayOf(HandResultType result) const;
};

}  // namespace casino::poker
