#include "support/NextHandPlayer.h"

#include "poker/framework/bets/BettingSystem.h"
#include "poker/paytables/ExactReturn.h"

void NextHandPlayer::Weigh(HoldWorth& worth) {
    PokerPlayer::Weigh(worth);
    averageWin.reset();
    if (!casino::poker::BettingSystem::instance->IsBonusBetActive()) return;
    results.assign(worth.Results().begin(), worth.Results().end());
    averageWin = HoldForTheLongRun(worth, [&](const casino::poker::Chances& chances) {
        double pay = 0;
        for (const HandResultType result : results)
            pay += chances[result] * (PayFor(result) + Prize(result, {}));
        return pay * AverageMultiplier(chances);
    });
}

double NextHandPlayer::WorkOutReturn() {
    const HoldWorth& worth = Worth();
    return ReturnOf(averageWin ? *averageWin : worth.Average());
}
