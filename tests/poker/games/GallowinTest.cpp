#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/ui/Label.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/games/multipliers/gallowin/GallowinListener.h"
#include "poker/games/multipliers/gallowin/GallowinOdds.h"

namespace casino::poker {
namespace {

class Gallowin : public testing::Test {
protected:
    static int Multiplier(int hand) { return DealingSystem::instance->GetHandMultiplier(hand); }
    static int AllMultipliers() { return Multiplier(0) + Multiplier(1) + Multiplier(2); }
    static bool IsRevealing() { return GallowinListener::instance->IsRevealing(); }
    static int Credited() { return PokerTable::Manager::Ledger().Credited(); }

    PokerTable table{PokerTable::Scene{"Gallowin_3H"}};
};

TEST_F(Gallowin, OnlyTheMainHandCanRevealOneAndTheLastDrawIsTwelveEverywhere) {
    for (const Paytable* paytable : PokerTable::Offered())
        for (int hand = 0; hand < 3; ++hand) {
            EXPECT_EQ(GallowinOdds::Of(paytable->family).MultiplierAt(hand, 0), hand == 0 ? 1 : 2);
            EXPECT_EQ(GallowinOdds::Of(paytable->family).MultiplierAt(hand, 99), 12);
        }
    EXPECT_EQ(GallowinOdds::Of(GameFamily::F0SF1).MultiplierAt(0, 27), 1);
    EXPECT_EQ(GallowinOdds::Of(GameFamily::F0SF1).MultiplierAt(0, 28), 2);
}

TEST_F(Gallowin, AWinningDealWithTheBonusMultipliesEachHandOfThatGameAlone) {
    table.BetFully();
    table.Deal("9s 9h 9c 9d 4c");
    EXPECT_FALSE(table.IsShown("Hand0/Result"));
    table.driver.Until([] { return !IsRevealing(); }, "the reveal");
    EXPECT_TRUE(table.IsShown("Hand0/Result"));
    table.Hold({0, 1, 2, 3});
    table.Draw();
    EXPECT_GE(AllMultipliers(), 5);
    EXPECT_EQ(Credited(), 125 * AllMultipliers());
    EXPECT_EQ(engine::Driver::Get<engine::Label>("Hand2/ResultWin").Text(),
              fmt::format("125 x {} = {}", Multiplier(2), 125 * Multiplier(2)));

    table.PressDeal("2s 5h 9c Jd 4c");
    table.driver.Frame();
    EXPECT_EQ(engine::Driver::Get<engine::Label>("Win/Number").Text(), "") << "while the safes close";
    table.Await(GameStateType::WaitingForDraw);
    EXPECT_EQ(AllMultipliers(), 3);
    table.Draw();
    table.Bet(5);
    table.Deal("9s 9h 9c 9d 4c");
    EXPECT_EQ(AllMultipliers(), 3);
}

TEST_F(Gallowin, ADealtRoyalWaitsForItsMultipliersButIsNotLostToCollect) {
    for (int round = 0; round < 6; ++round) {
        const bool collects = round % 2 == 1;
        PokerTable::Manager::SetGameSpeed(round / 2);
        table.BetFully();
        table.PressDeal("Ts Js Qs Ks As");
        table.Await(GameStateType::CollectWinnings);
        ASSERT_TRUE(IsRevealing());
        EXPECT_EQ(Credited(), 0);
        if (collects) PlayScreenInterfaceBehaviour::instance->Jam();
        table.Await(GameStateType::WaitingForDeal);
        EXPECT_EQ(IsRevealing(), collects);
        EXPECT_EQ(Credited(), 4000 * AllMultipliers());
    }
    BettingSystem::instance->BetOneClicked();
    EXPECT_FALSE(IsRevealing());
    EXPECT_EQ(AllMultipliers(), 3);
}

}  // namespace
}  // namespace casino::poker
