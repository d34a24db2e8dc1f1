#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"
#include "support/CarriedEntry.h"

namespace casino::poker {
namespace {

TEST(CarriedOver, PracticeNeitherSpendsNorAddsToWhatWasWonInRealPlay) {
    const struct {
        CarriedEntry kept;
        const char* numbers;
    } cases[]{{{"Zillane_3H", "F0SF1"}, "34 3 0 4 0"},
              {{"Zephrin_3H"}, "3 4 7"},
              {{"Vantrel_3H", "F0SF1"}, "8 4 1 1 1 1 1 1 1 1 1 1 1 1 1"},
              {{"Brenthos_5H"}, "1 3 1 12 1"}};
    for (const auto& [kept, numbers] : cases) {
        SCOPED_TRACE(kept.scene);
        PokerTable table{PokerTable::Scene{kept.scene}};
        kept.Set(numbers);
        table.Open();
        table.SetMode(GameMode::Training);
        table.BetFully();
        EXPECT_GT(table.PlayPat("9s 9h 9c 4d 4h"), 0);
        EXPECT_EQ(kept.Get(), numbers);
    }
}

// As when the line has broken during the round: the credits have another owner, but the win still shows.
TEST(CarriedOver, TheMultiplierThatHasPaidGoesWithItsWin) {
    const struct {
        CarriedEntry kept;
        const char *numbers, *badge;
    } cases[]{{{"Zephrin_3H"}, "12 12 12", "Rack/Current"},
              {{"Dorsenne_3H"}, "1 1 4", "AllHands"},
              {{"Quelder_1H"}, "12 12 12 12 12 12 12 12 12", "Left1/Current"}};
    for (const auto& [kept, numbers, badge] : cases) {
        SCOPED_TRACE(kept.scene);
        PokerTable table{PokerTable::Scene{kept.scene}};
        kept.Set(numbers);
        table.Open();
        table.BetFully();
        table.Deal("9s 9h 9c 4d 4h");
        table.Hold({0, 1, 2, 3, 4});
        table.driver.Until("PlayBar/Draw", engine::Is::Alive);
        table.Draw();
        CreditsInPlay::OnOtherOwner.Raise();
        EXPECT_TRUE(table.IsShown(badge));
        table.Choose(PokerTable::Manager::GetActivePaytable()->GetGameType());
        EXPECT_FALSE(table.IsShown(badge)) << "a choice in the game's menu clears the table";
    }
}

}  // namespace
}  // namespace casino::poker
