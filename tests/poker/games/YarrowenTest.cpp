#include <gtest/gtest.h>

#include "poker/cards/CategoryEvaluator.h"
#include "poker/cards/HandResults.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/pays/PaytableConfig.h"
#include "poker/games/bonuses/yarrowen/DealTables.h"

namespace casino::poker {
namespace {

using engine::Driver;
using engine::Is;
using enum HandResultType;

TEST(Yarrowen, BetOneClimbsBothBetsAndTheFullBetDeals) {
    PokerTable table(PokerTable::Scene{"Yarrowen_3H"});
    for (const int total : {2, 3, 6, 12, 18, 24, 30}) {
        EXPECT_EQ(PokerTable::Manager::GetState(), GameStateType::WaitingForDeal);
        table.driver.Tap("BetOne");
        EXPECT_EQ(BettingSystem::instance->GetTotalBet(), total);
    }
    table.Await(GameStateType::WaitingForDraw);
}

TEST(Yarrowen, PaysTheDealAndTheDrawAndSumsUpEach) {
    PokerTable table(PokerTable::Scene{"Yarrowen_10H"});
    table.BetFully();
    const int before = PokerTable::Manager::GetCash();
    table.PressDeal("Qs Qh 9h 6c 4s");
    int hand = 0;
    for (const char* cards :
         {"Ks Kh 2c 4d 9s", "3s 3h 4s 4h 9d", "3s 3h 3c 4h 9d", "3s 4h 5s 6h 7d", "3s 4s 5s 6s 9s",
          "3s 3h 3c 4h 4d", "8s 8h 8c 8d 4d", "Js Jh 2c 4d 9s", "Qc Qd 2c 4d 9s"})
        table.Stack(++hand, cards);
    table.Await(GameStateType::WaitingForDraw);
    constexpr int onDeal = 5 * (3 * 2 + 5 + 8 + 20 + 40 + 60 + 400);
    Driver::Expect("DealSummary/Total", std::to_string(onDeal));
    Driver::Expect("DealSummary/Box1/Amount", "3 x 10");
    table.driver.Until("DealSummary/Box7/Amount", "1 x 2000");

    table.Hold({0, 1});
    for (hand = 0; hand < 10; ++hand) table.Stack(hand, hand < 2 ? "Qd 2c 7d" : "Ah 2c 7d");
    table.Draw();
    Driver::Expect("DrawSummary/Box1/Amount", "2 x 15");
    Driver::Expect("DrawSummary/Box2/Amount", "8 x 5");
    EXPECT_EQ(PokerTable::Manager::GetCash(), before - 100 + onDeal + 70);
}

TEST(Yarrowen, ADealtRoyalIsPaidOnItsDealAndOnEveryDraw) {
    PokerTable table(PokerTable::Scene{"Yarrowen_3H"});
    table.BetFully();
    const int before = PokerTable::Manager::GetCash();
    table.PressDeal("Ts Js Qs Ks As");
    table.Stack(1, "Ks Kh 2c 4d 9s");
    table.Stack(2, "Ks 7h 2c 4d 9s");
    table.Await(GameStateType::CollectWinnings);
    table.Await(GameStateType::WaitingForDeal);
    Driver::Expect("DealSummary/Total", "20,010");
    Driver::Expect("DrawSummary/Box1/Amount", "3 x 4000");
    EXPECT_EQ(PokerTable::Manager::GetCash(), before - 30 + 20'010 + 12'000);
}

// Deals of the same ranks differ only in whether their cards, wild ones apart, are of one suit. So one deal
// of each kind is visited, with the number of deals that it stands for.
void ForEachKindOfDeal(bool areDeucesWild, const auto& visit, std::vector<int> ranks = {}) {
    if (ranks.size() < 5) {
        for (int rank = ranks.empty() ? 0 : ranks.back(); rank < 13; ++rank) {
            if (std::ranges::count(ranks, rank) == 4) continue;
            ranks.push_back(rank);
            ForEachKindOfDeal(areDeucesWild, visit, ranks);
            ranks.pop_back();
        }
        return;
    }
    constexpr int waysToPick[]{1, 4, 6, 4, 1};
    int ways = 1, suitedWays = 4;
    for (int rank = 0; rank < 13; ++rank) {
        const auto alike = std::ranges::count(ranks, rank);
        ways *= waysToPick[alike];
        suitedWays *= areDeucesWild && rank == C_2 ? waysToPick[alike] : alike < 2;
    }
    std::array<int, 5> mixed, suited;
    for (int slot = 0; slot < 5; ++slot) {
        mixed[slot] = ranks[slot] + 13 * (slot % 4);
        suited[slot] = areDeucesWild && ranks[slot] == C_2 ? mixed[slot] : ranks[slot];
    }
    if (suitedWays > 0) visit(suited, suitedWays);
    visit(mixed, ways - suitedWays);
}

// The percentage that the player is shown rests on these counts.
TEST(Yarrowen, TheDealTablesCountTheirDealsTruly) {
    for (const GameType type : {GameType::DoubleBonus, GameType::DoubleDoubleBonus,
                                GameType::TripleDoubleBonus, GameType::Deuces}) {
        const std::span<const DealRow> rows = GetDealTable(type);
        PCatNRV evaluator;
        std::map<HandResultType, int> deals;
        const auto count = [&](const std::array<int, 5>& cards, int ways) {
            const HandTally hand = evaluator.Count(cards, type == GameType::Deuces ? deucesWild : noWilds);
            for (const DealRow& row : rows)
                if (evaluator.Holds(hand, FindHandResult(row.result)->category))
                    return void(deals[row.result] += ways);
        };
        ForEachKindOfDeal(type == GameType::Deuces, count);
        for (const DealRow& row : rows)
            EXPECT_EQ(deals[row.result], row.deals) << engine::EnumName(row.result);
    }
}

TEST(Yarrowen, EveryTableReturnsWhatACasinoWouldOffer) {
    PokerTable table(PokerTable::Scene{"Yarrowen_3H"});
    for (const FamilyPaytable& group : PaytableConfig::instance->GameFamilyPaytables())
        for (const CustomPaytableInfo& info : group.paytables) {
            const double onDeal = 100 * DealReturn(GetDealTable(GetGameType(info.family)));
            EXPECT_NEAR(onDeal, 98, 3) << engine::EnumName(info.family);
            EXPECT_NEAR(std::stod(std::string(info.percentage)), 98, 3) << engine::EnumName(info.family);
        }
}

}  // namespace
}  // namespace casino::poker
