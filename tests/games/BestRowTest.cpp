// Every hand is paid the best row that it satisfies. What the tables return is checked by `returns --check`.
#include <gmock/gmock.h>

#include "poker/cards/CategoryEvaluator.h"
#include "poker/cards/HandResults.h"
#include "poker/framework/PokerTable.h"
#include "poker/paytables/PaytableValues.h"
#include "support/GameScene.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

std::vector<std::string> PokerScenes() {
    std::vector<std::string> names;
    for (const GameScene& scene : GameScene::All())
        if (scene.kind == "poker") names.push_back(scene.name);
    return names;
}

class BestRow : public testing::TestWithParam<std::string> {
protected:
    BestRow() { gamePlayer->Prepare({}); }
    PokerPlayer& Player() { return dynamic_cast<PokerPlayer&>(*gamePlayer); }
    // Chosen by the scene's name, to spread the scenes of a game over the tables.
    const Paytable& SampleOf(const std::vector<Paytable*>& tables) const {
        return *tables[std::accumulate(scene.begin(), scene.end(), size_t{0}) * 7 % tables.size()];
    }

    const std::string& scene = GetParam();

private:
    PokerTable openTable{PokerTable::Scene{scene}};
    std::unique_ptr<GamePlayer> gamePlayer =
        GamePlayer::ForOpenScene([] { engine::TheEngine().Frame(1, false); });
};

// Wild cards let a hand satisfy rows that otherwise exclude each other, so a table with them is checked deal
// by deal.
TEST_P(BestRow, IsPaidToEveryHand) {
    std::vector<Paytable*> tables = PokerPlayer::OfferedTables();
    std::erase_if(tables, [](const Paytable* table) {
        return !AreDeucesWild(table->GetGameType()) && table->GetGameType() != GameType::JokerPoker;
    });
    if (tables.empty()) return;
    const Paytable& table = SampleOf(tables);
    const std::string family(engine::EnumName(table.family));
    for (const int bet : {5, GamePlayer::Stake::max}) {
        Player().Prepare({.bet = bet, .paytable = family});
        const Paytable::Rows rows = table.GetValues(table.TableFor(0));
        const Hand& hand = DealingSystem::instance->GetHand(0);
        std::array<int, handResultCount> pays{};
        for (const PaytableValue& row : rows) pays[static_cast<size_t>(row.eval)] = hand.PayFor(row.eval);

        std::set<std::pair<HandResultType, HandResultType>> lessPaid;
        PCatNRV evaluator;
        HoldWorth(rows, table.GetGameType()).ForEachDeal([&](const HoldWorth::Deal& deal) {
            const HandTally tally = evaluator.Count(deal.cards, hand.GetWildcards());
            for (const PaytableValue& row : rows)
                if (pays[static_cast<size_t>(row.eval)] > pays[static_cast<size_t>(deal.result)] &&
                    evaluator.Satisfies(tally, FindHandResult(row.eval)->category))
                    lessPaid.insert({deal.result, row.eval});
        });
        for (const auto& [paid, better] : lessPaid)
            ADD_FAILURE() << family << " at bet " << bet << " pays " << engine::EnumName(paid)
                          << " for hands that are also " << engine::EnumName(better);
    }
}

INSTANTIATE_TEST_SUITE_P(, BestRow, testing::ValuesIn(PokerScenes()),
                         [](const auto& info) { return info.param; });

}  // namespace
}  // namespace casino::poker
