// Mendrix's pays in three columns: a lower bet, the maximum, and what the bonus hands win.
#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/guides/ScrollingSeePaysTable.h"
#include "poker/games/bonuses/mendrix/MendrixRules.h"

namespace casino::poker {

class MendrixSeePaysTable : public ScrollingSeePaysTable {
    int OpeningBet() const override { return BettingSystem::instance->GetCurrentBetIncludingBonus(0); }

    std::vector<PayColumn> Columns() const override {
        const int maximum = BettingSystem::instance->MaximumBetPerHand;
        return {{std::min(Bet, maximum - 1)},
                {maximum},
                {.bet = BetSteps().back(), .table = PaytableType::Bonus, .head = "BONUS HANDS"}};
    }

    std::string CellText(HandResultType result, const PayColumn& column) const override {
        if (column.table != PaytableType::Bonus) return ScrollingSeePaysTable::CellText(result, column);
        return CreditsText(MendrixBonusPay(*activePaytable, result));
    }

    void ShowBet() override {
        ScrollingSeePaysTable::ShowBet();
        const BettingSystem& bets = *BettingSystem::instance;
        if (Bet > bets.MaximumBetPerHand)
            betLabel->SetText(fmt::format("Bet {} + Bonus Bet {}", bets.MaximumBetPerHand,
                                          bets.BonusBetPerHand * bets.GetNumberOfHandsAvailable()));
    }
};

REGISTER_COMPONENT(MendrixSeePaysTable);

}  // namespace casino::poker
