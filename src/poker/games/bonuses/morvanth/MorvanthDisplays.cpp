// What Morvanth says of its bonus in the pays and on the bet display.
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/guides/ScrollingSeePaysTable.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/games/bonuses/morvanth/MorvanthRules.h"

namespace casino::poker {

class MorvanthSeePays : public ScrollingSeePaysTable {
    static constexpr const char *handsHead = "BONUS HANDS", *multiplierHead = "UP TO";

    int OpeningBet() const override { return BettingSystem::instance->GetCurrentBetIncludingBonus(0); }

    std::vector<PayColumn> Columns() const override {
        std::vector<PayColumn> columns = ScrollingSeePaysTable::Columns();
        columns.push_back({.head = handsHead, .width = 1.7f});
        columns.push_back({.head = multiplierHead});
        return columns;
    }

    std::string CellText(HandResultType result, const PayColumn& column) const override {
        if (column.bet > 0) return ScrollingSeePaysTable::CellText(result, column);
        const MorvanthAward award = GetBonusHandsNumber(activePaytable->family, result,
                                                        BettingSystem::instance->GetNumberOfHandsAvailable());
        if (column.head == handsHead) return std::to_string(award.hands);
        return award.highest < 2 ? "-" : std::to_string(award.highest) + "X";
    }
};

class MorvanthPlayScreen : public PlayScreenInterfaceBehaviour {
    void SetTotalBet(const std::string& iTotalBet) override {
        const bool hasBonus = BettingSystem::instance->EveryHandHasBonus();
        PlayScreenInterfaceBehaviour::SetTotalBet(iTotalBet + (hasBonus ? " bonus" : ""));
    }
};

REGISTER_COMPONENT(MorvanthSeePays);
REGISTER_COMPONENT(MorvanthPlayScreen);

}  // namespace casino::poker
