#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"
#include "poker/framework/guides/FlashingRow.h"
#include "poker/framework/guides/HandGuidesInterfaceBehaviour.h"
#include "poker/framework/guides/PayGrid.h"
#include "poker/framework/guides/PaytableTestingInterface.h"

namespace casino::poker {
namespace {

using engine::Driver;
using engine::Is;

std::string FlashingRows(const std::string& below) {
    std::string names;
    for (const FlashingRow* row : Driver::Find(below).GetAll<FlashingRow>())
        if (row->IsFlashing()) names += (names.empty() ? "" : " ") + row->Object().name;
    return names;
}

// The head of the column that is lit.
std::string LitColumn(PokerTable& table) {
    table.driver.Wait(0.2);
    for (const engine::SceneObject* head : Driver::Find("PaysDialog/Head").FindAll("Cell*"))
        if (head->at.x == Driver::Find("PaysDialog/ColumnLight").at.x)
            return Driver::Text("PaysDialog/Head/" + head->name);
    return "none";
}

const std::string withBonus =
    R"(<change path="Bets"><InitialSplitBetBettingSystem bonusBet="5" betOneAutoDeals="false"/></change>)";

TEST(HandGuides, ShowTwoPaysWhileHandsPlayDifferentBets) {
    PokerTable table(R"(families="F0SF0" model="SplitBetBettingSystem")");
    EXPECT_EQ(Driver::Text("Guides/FullHouse"), "Full House 9");
    for (int press = 0; press < 12; ++press) BettingSystem::instance->BetOneClicked();
    EXPECT_EQ(Driver::Text("Guides/RoyalFlush"), "Royal Flush 1000 4000");
    EXPECT_EQ(Driver::Text("BetHeader"), "Pays at Bet 4 5");

    table.Bet(3);
    EXPECT_EQ(Driver::Text("BetHeader"), "Pays at Bet 3");
    HandGuidesInterfaceBehaviour::instance->SetMultiplier(10);
    EXPECT_EQ(Driver::Text("Guides/FullHouse"), "Full House 270");
}

TEST(HandGuides, FlashForEveryResultOfTheRoundUntilTheNextBegins) {
    PokerTable table;
    table.Bet(1);
    table.Deal("Js Jh 4c 8d 9h");
    EXPECT_EQ(FlashingRows("Guides"), "JacksOrBetter");
    table.Hold({0, 1});
    table.Stack(0, "Jd 2c 3s");
    table.Stack(1, "Jd Jc 3s");
    table.Stack(2, "Jc 5c 3s");
    table.Draw();
    EXPECT_EQ(FlashingRows("Guides"), "FourOfAKind ThreeOfAKind");
    table.driver.Tap("BetOne");
    EXPECT_EQ(FlashingRows("Guides"), "");
}

TEST(HandGuides, OfASceneFollowTheFamilyAndTheBonusTable) {
    PokerTable table(R"(families="F0SF0 F1SF0" guides="HandGuidesInterfaceBehaviour")", withBonus + R"(
        <change path="Paytables"><PaytableConfig bonusFamilies="F2SF0 F3SF0"/></change>
        <change path="Guides"><HandGuidesInterfaceBehaviour useBonusPaytableAtBetMax="true"/></change>
        <change path="LeftColumn">
          <use prefab="poker/guide" name="Quads" guide="NoSplitHandGuideBehaviour" result="FourOfAKind" text="Four">
            <HandGuideBehaviourPaytableReset families="F4SF0 F1SF0" result="FourOfAKind_Aces" text="Aces"/>
          </use>
        </change>)");
    table.Bet(5);
    EXPECT_EQ(Driver::Text("Quads"), "Four 125");
    table.Choose(GameFamily::F1SF0);
    EXPECT_EQ(Driver::Text("Quads"), "Aces 400");
    table.driver.Tap("BetAll");
    EXPECT_EQ(Driver::Text("Quads"), "Aces 800");
    EXPECT_EQ(Driver::Text("BetHeader"), "Pays at Bet 5");
}

TEST(SeePays, LightsTheBetAndStepsWithoutChangingIt) {
    PokerTable table(R"(families="F8SF0")", withBonus);
    table.Bet(2);
    table.driver.Tap("PlayBar/SeePays");
    EXPECT_TRUE(GameStateManagerBehaviour::IsPaused());
    EXPECT_EQ(LitColumn(table), "BET 2");
    EXPECT_EQ(Driver::Text("PaysDialog/RoyalFlush_NoWild"), "Royal Flush No Wild 250 500 750 1000 4000");
    table.driver.Tap("BetDown");
    EXPECT_EQ(LitColumn(table), "BET 1");
    Driver::Expect("BetDown", Is::Gone);
    table.driver.Tap("PaysDialog/CloseButton");
    EXPECT_FALSE(GameStateManagerBehaviour::IsPaused());
    Driver::Expect("Bet/Number", "6");

    // A bet of 10 has no column of its own.
    table.BetFully();
    table.driver.Tap("PlayBar/SeePays");
    EXPECT_EQ(LitColumn(table), "BET 5");
    Driver::Expect("BetUp", Is::Gone);

    auto& grid = Driver::Get<PayGrid>("PaysDialog/Grid");
    EXPECT_FALSE(grid.FlashRow(HandResultType::JacksOrBetter));
    EXPECT_TRUE(grid.FlashRow(HandResultType::Flush));
    table.driver.Tap("BetDown");
    EXPECT_EQ(FlashingRows("PaysDialog"), "Flush");
}

TEST(SeePays, FollowsThePayTable) {
    PokerTable table(R"(families="F0SF0 F0SF3")");
    table.Choose(GameFamily::F0SF3);
    table.driver.Tap("PlayBar/SeePays");
    EXPECT_EQ(Driver::Text("PaysDialog/FullHouse"), "Full House 8 16 24 32 40");
}

TEST(SeePays, ShowsWhatAGameEarnsAtItsFullBet) {
    const struct {
        const char *scene, *row, *text;
    } cases[]{{"Cindrel_3H", "PaysDialog/FourOfAKind", "4 of a Kind 75 100 125 Wheel Win + 125"},
              {"Ibrandel_3H", "PaysDialog/RoyalFlush", "Royal Flush 4800 5600 6400 7200 8000"},
              {"Norvell_3H", "SixCardGrid/SixCards_Flush", "Six Card Flush 125"},
              {"Vantrel_10H", "PaysDialog/Flush", "Flush 6 12 18 24 30 2X, 3X, 4X"}};
    for (const auto& [scene, row, text] : cases) {
        PokerTable table(PokerTable::Scene{scene});
        table.BetFully();
        table.driver.Tap("PlayBar/SeePays");
        EXPECT_EQ(Driver::Text(row), text) << scene;
    }
}

TEST(SeePays, ScrollsItsFrontColumnsBeforeTheBonusColumn) {
    PokerTable table(
        R"(families="F0SF0" pays="ScrollingSeePaysTable")",
        withBonus + R"(<change path="Paytables"><PaytableConfig bonusFamilies="F2SF0"/></change>)");
    table.Bet(5);
    table.driver.Tap("PlayBar/SeePays");
    EXPECT_EQ(LitColumn(table), "BET 5");
    EXPECT_EQ(Driver::Text("PaysDialog/FourOfAKind"), "4 of a Kind 50 75 100 125 400");
    table.driver.Tap("BetUp");
    EXPECT_EQ(LitColumn(table), "BET 10");
    Driver::Expect("BetUp", Is::Gone);
    table.driver.Tap("BetDown");
    table.driver.Tap("BetDown");
    EXPECT_EQ(LitColumn(table), "BET 4");
    EXPECT_EQ(Driver::Text("PaysDialog/FourOfAKind"), "4 of a Kind 25 50 75 100 400");
}

TEST(PaytableViewer, StepsRoundTheTablesOfTheGameType) {
    PokerTable table(R"(families="F0SF0 F0SF3 F9SF0")", withBonus);
    PaytableTestingInterface::instance->Show();
    table.driver.Tap("PreviousTable");
    Driver::Expect("ViewerTitle", "Jacks - F0SF3 - 8/5 - 97.30%");
    EXPECT_EQ(Driver::Text("ViewerDialog/FullHouse"), "Full House 8 16 24 32 40 40");
    table.driver.Tap("NextTable");
    Driver::Expect("ViewerTitle", "Jacks - F0SF0 - 9/6 - 99.54%");
    table.driver.Tap("ViewerDialog/CloseButton");
    Driver::Expect("ViewerDialog", Is::Gone);
}

}  // namespace
}  // namespace casino::poker
