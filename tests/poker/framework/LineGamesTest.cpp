#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"
#include "poker/framework/lines/LineGame.h"

namespace casino::poker {
namespace {

std::string ThreeGrids() {
    std::string hands;
    for (int first = 0; first < 9; first += 3)
        hands += fmt::format(R"(
            <use prefab="poker/hand" index="{0}" hand="LineGame" view="LineHandInterfaceBehaviour" {3}>
              <change path="Hand{0}">
                <LineGame HandAbove="Hand{1}" HandBelow="Hand{2}"/>
                <LineHandInterfaceBehaviour DummyHands="Hand{1} Hand{2}"/>
              </change>
            </use>
            <use prefab="poker/hand" index="{1}" hand="DummyHand" view="LineHandInterfaceBehaviour"/>
            <use prefab="poker/hand" index="{2}" hand="DummyHand" view="LineHandInterfaceBehaviour"/>)",
                             first, first + 1, first + 2,
                             first == 0 ? R"(holds="5" buttons="Card*" marks="Held*")" : "");
    return R"(<remove path="Hands/Hand0"/><change path="Round"><DealingSystem lineBetting="true"/></change>
              <change path="Hands">)" +
           hands + "</change>";
}

class LineGames : public testing::Test {
protected:
    ~LineGames() override { listening.End(); }

    void Bet(int grids, int lines, int coins) {
        poker::Bet bet = BettingSystem::instance->Ladder().BetMax();
        for (int grid = 0; grid < 3; ++grid) bet.hands[grid] = {.coins = grid < grids ? coins : 0};
        bet.lines = lines;
        BettingSystem::instance->SetBet(bet);
    }

    PokerTable table{R"(families="F0SF0 F8SF0 F9SF0" hands="1" bets="line"
                        model="BasicBetLineHandBettingSystem"
                        panel="BasicBetLineHandBettingSystemInterfaceBehaviour")",
                     ThreeGrids()};
    std::vector<HandMask> masks;
    engine::Subscription listening =
        On<PublicMessage::SpinHandAnalyze>().Add([this](const HandMask& mask) { masks.push_back(mask); });
};

TEST_F(LineGames, PayEachLineThatCarriesABet) {
    Bet(1, 5, 2);
    const int before = PokerTable::Manager::GetCash();
    table.Deal("Js Jh 4c 8d 9h");
    EXPECT_EQ(engine::Driver::Text("Hand0/Result"), "Jacks or Better 2");
    // The middle row, then the one above, then the one below.
    table.Stack(0, "Qs 3h 5c 7d 9c  2d 4d Qd 6d Td  Ks 6c 3s Kh 3c");
    table.Draw();

    // Line 3 is 2d 3h 3s 7d Td, a low pair; line 4 is Ks 3h Qd 7d 3c. Lines 5 to 8 carry no bet.
    auto& grid = dynamic_cast<LineGame&>(PokerTable::HandAt(0));
    EXPECT_EQ(grid.GetLineOfCards(3), CodesOf("2d 3h 3s 7d Td"));
    EXPECT_EQ(grid.GetLineOfCards(7), CodesOf("Qs 4d 5c Kh 9c"));
    EXPECT_EQ(grid.GetLineOfCards(9), CodesOf(". . . . ."));
    EXPECT_EQ(grid.GetResult(1), HandResultType::Flush);
    EXPECT_EQ(grid.GetWinnings(2), 4);
    EXPECT_EQ(PokerTable::Manager::GetCash(), before - 10 + 12 + 4);
    ASSERT_EQ(masks.size(), 2u);
    EXPECT_EQ(masks[1].iLine, 2);
    EXPECT_EQ(masks[1].Cards, (std::array{true, false, true, true, true}));
    EXPECT_EQ(grid.GetOldCards()[0], PokerTable::CardOf("Qs"));
}

TEST_F(LineGames, AWildDeuceIsOneOfTheCardsThatWin) {
    table.Choose(GameType::Deuces);
    table.PlayPat("9s 9h 2c 4d 7h");
    ASSERT_EQ(masks.size(), 1u);
    EXPECT_EQ(masks[0].Cards, (std::array{true, true, true, false, false}));
}

TEST_F(LineGames, ADealtRoyalPaysEveryLineOfTwoGridsOnce) {
    Bet(2, 3, 1);
    const int before = PokerTable::Manager::GetCash();
    table.PressDeal("Ts Js Qs Ks As");
    table.Await(GameStateType::CollectWinnings);
    table.Await(GameStateType::WaitingForDeal);

    EXPECT_EQ(PokerTable::Manager::GetCash(), before - 6 + 6 * 250);
    std::vector<int> grids;
    for (const HandMask& mask : masks) grids.push_back(mask.iHandIndex);
    EXPECT_EQ(grids, (std::vector{0, 0, 0, 3, 3, 3}));
}

TEST_F(LineGames, AJokerLeavesTheSharedPackWithItsGameEvenFromAnOuterRow) {
    const auto jokersAtDeal = [this] {
        table.Deal("2s 5h 8c Jd Kh");
        return std::ranges::count(PokerTable::HandAt(0).GetPack()->Cards, Card::Value::Joker,
                                  &Card::GetValue);
    };
    table.Choose(GameType::JokerPoker);
    EXPECT_EQ(jokersAtDeal(), 1);
    table.Stack(0, "Qs 3h 5c 7d 9c  2d 4d * 6d Td");
    table.Draw();
    ASSERT_EQ(PokerTable::HandAt(1).GetCard(2)->GetValue(), Card::Value::Joker);
    table.Choose(GameType::Jacks);
    EXPECT_EQ(jokersAtDeal(), 0);
}

TEST(Paylines, ShowEachWinInTurnAndThenLetTheRoundGoOn) {
    PokerTable table(R"(families="F0SF0" controller="PaylineGameStateController")", R"(
        <change path="Feature">
          <PaylineEvaluator/>
          <PaylineRenderer paylines="0,1,2,1,0:#ff5060 1,1,1,1,1:good 2,1,0,1,2:info" boxPrefab="Box" evalText="Caption"/>
          <object name="Box" size="8 8" active="false"><Picture name="cards/box"/></object>
          <object name="Caption" at="440 20" size="400 30"><Label/></object>
        </change>)");
    table.Bet(2);
    const int before = PokerTable::Manager::GetCash();
    const auto drawTo = [&](std::array<std::string_view, 3> hands) {
        table.Deal("Ac Ad Ah As Kc");
        for (int hand = 0; hand < 3; ++hand) table.Stack(hand, hands[hand]);
        table.PressDraw();
    };

    // No hand pays by itself; the deuce is wild on the lines.
    drawTo({"7s 3c 2h Jd 9c", "4d 7h Ts Qd 5c", "8h 3d 7c 4s 8c"});
    table.driver.Until("Caption", "3 of a Kind - 6");
    EXPECT_TRUE(engine::Driver::Find("Payline 0").IsActive());
    EXPECT_EQ(PokerTable::Manager::Ledger().Won(), 12) << "for a player who leaves now";
    const engine::Vec2 gap = engine::Driver::Find("Payline 0").Children()[2]->WorldPosition() -
                             engine::Driver::Find("Hand2/Face3").WorldPosition();
    EXPECT_LT(gap.Length(), 1);
    table.driver.Until([] { return engine::Driver::Find("Payline 2").IsActive(); });
    EXPECT_FALSE(engine::Driver::Find("Payline 0").IsActive());
    EXPECT_EQ(PokerTable::Manager::GetState(), GameStateType::Custom);
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(PokerTable::Manager::GetCash(), before - 6 + 12);

    drawTo({"7s 3c 6h Jd 9c", "4d 8h Ts Qd 5c", "Th 3d 5s 4s Kh"});
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(PokerTable::Manager::GetCash(), before - 12 + 12);
}

}  // namespace
}  // namespace casino::poker
