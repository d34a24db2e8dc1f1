// What the play bar does for hurried players, and for those who play poker for the first time.
#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"

namespace casino::poker {
namespace {

using Manager = PokerTable::Manager;

class PlayBar : public testing::Test {
protected:
    // At the place that DEAL, DRAW and COLLECT share.
    void TapTwice() {
        for (int tap = 0; tap < 2; ++tap) table.driver.TapAt(place);
    }

    PokerTable table;
    const engine::Vec2 place = engine::Driver::Find("PlayBar/Deal").ScreenArea().Centre();
};

TEST_F(PlayBar, TheSecondTapOfADoubleTapDoesNotReachTheButtonThatHasJustCome) {
    Manager::SetGameSpeed(1, 0);
    PickScreenInterfaceBehaviour::instance->SetPickedCards(PokerTable::CardsOf("Js Jh 4c 8d 9h"));
    table.driver.Wait(0.5);
    TapTwice();
    EXPECT_EQ(Manager::GetState(), GameStateType::WaitingForDraw) << "on DEAL";

    PokerTable::Hold({0, 1});
    table.driver.Wait(0.3);
    table.driver.TapAt(place);
    table.driver.Until("PlayBar/Jam", engine::Is::Alive);
    TapTwice();
    table.driver.Wait(0.1);
    EXPECT_EQ(Manager::GetState(), GameStateType::WaitingForDeal) << "on COLLECT";
    table.driver.Wait(0.3);
    table.driver.TapAt(place);
    table.Await(GameStateType::WaitingForDraw);
}

TEST_F(PlayBar, ASignSaysThatCardsCanBeHeldUntilThreeRoundsHadAHeldOne) {
    const auto isShown = [&] {
        table.driver.Frame();
        return PokerTable::IsShown("PlayBar/HoldSign/Sign");
    };
    for (const bool holds : {true, false, true, true}) {
        EXPECT_FALSE(isShown());
        table.Deal();
        EXPECT_TRUE(isShown());
        if (holds) {
            PokerTable::Hold({0});
            EXPECT_FALSE(isShown());
        }
        table.Draw();
    }
    table.Deal();
    EXPECT_FALSE(isShown());
}

}  // namespace
}  // namespace casino::poker
