#include "poker/features/pays/JandroveSeePays.h"

#include <algorithm>

#include "engine/ui/Label.h"
#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(JandroveSeePays);

int JandroveSeePays::OpeningBet() const { return BettingSystem::instance->GetCurrentBetIncludingBonus(0); }

std::string JandroveSeePays::CellText(HandResultType result, const PayColumn& column) const {
    const BettingSystem& bets = *BettingSystem::instance;
    PayColumn paid = column;
    if (bets.IgnoreBonusInPayTables) paid.stake = std::min(column.stake, bets.MaximumBetPerHand);
    return ScrollingSeePaysTable::CellText(result, paid);
}

void JandroveSeePays::ShowBet() {
    ScrollingSeePaysTable::ShowBet();
    if (betLabel && Bet > BettingSystem::instance->MaximumBetPerHand)
        betLabel->SetText("(BASE + BONUS) BET " + std::to_string(Bet));
}

}  // namespace casino::poker
