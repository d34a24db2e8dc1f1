// Ibrandel's pays. A bet of five credits is paid like the highest bet of any other game. Each further credit
// lifts the pays of the better hands by a fifth of the way to their pay at ten; the weakest hands are exempt,
// and pay no more than at five.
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
    // Null for an exempt result.
    const int* FullPayOf(HandResultType result) const;
};

}  // namespace casino::poker
