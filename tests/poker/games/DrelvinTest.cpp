#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Random.h"
#include "foundation/DefaultAnswer.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/games/wheels/drelvin/DrelvinBonusManager.h"

namespace casino::poker {
namespace {

class Drelvin : public testing::Test {
protected:
    static void Choose(GameFamily family) {
        PokerTable::Choose(family);
        PokerTable::BetFully();
    }
    WheelType WheelFor(std::string_view cards) {
        table.PressDeal(cards);
        table.driver.Until([] { return !DealingSystem::instance->IsDealing(); });
        const WheelType won = DrelvinBonusManager::instance->GetCurrentWheel();
        table.Leave();
        table.Await(GameStateType::WaitingForDeal);
        return won;
    }

    PokerTable table{PokerTable::Scene{"Drelvin_3H"}};
};

TEST_F(Drelvin, TheDealChoosesTheWheelByTheGameType) {
    using enum WheelType;
    table.Bet(5);
    EXPECT_EQ(WheelFor("7s 7h 7c Kd 3h"), None);
    const struct {
        const char* cards;
        WheelType plain, wild;
    } cases[]{{"7s 7h 7c Kd 3h", Bronze, None}, {"7s 8h 9c Td Jh", Silver, Bronze},
              {"7s 7h 7c 7d 3h", Gold, Silver}, {"7h 8h 9h Th Jh", None, Gold},
              {"2s 2h 2c 2d 3h", Gold, None},   {"Th Jh Qh Kh Ah", None, None}};
    for (const auto& deal : cases) {
        Choose(GameFamily::F0SF0);
        EXPECT_EQ(WheelFor(deal.cards), deal.plain) << deal.cards;
        Choose(GameFamily::F9SF2);
        EXPECT_EQ(WheelFor(deal.cards), deal.wild) << deal.cards;
    }
}

TEST_F(Drelvin, TheWinIsCountedFirstAndThenThePrizeThatThePointerShows) {
    const struct {
        GameFamily family;
        int handsWin;
        const char* topPrize;
    } cases[]{{GameFamily::F0SF0, 375, "3000"}, {GameFamily::F9SF2, 60, "525"}};
    for (const auto& [family, handsWin, topPrize] : cases) {
        Choose(family);
        const int credits = PokerTable::Manager::GetCash() - 18;
        table.Deal("7s 7h 7c 7d 3h");
        const std::string name =
            std::string(engine::EnumName(DrelvinBonusManager::instance->GetCurrentWheel())) + "Wheel";
        table.Hold({0, 1, 2, 3, 4});
        table.PressDraw();
        table.AwaitShown(name + "/SpinPrompt");
        EXPECT_EQ(PokerTable::Manager::GetCash(), credits + handsWin);
        EXPECT_EQ(engine::Driver::Text(name + "/Prize0"), topPrize);

        DefaultAnswer::Give();
        table.AwaitShown(name + "/Award");
        const int segment = engine::Driver::Get<DrelvinWheel>(name).SegmentUnderPointer();
        const int prize = std::stoi(engine::Driver::Text(fmt::format("{}/Prize{}", name, segment)));
        table.Await(GameStateType::WaitingForDeal);
        EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), handsWin + prize);
        EXPECT_EQ(PokerTable::Manager::GetCash(), credits + handsWin + prize);
    }
}

TEST_F(Drelvin, TheWinCountsTo50AndThePrizeOf200OnFromThere) {
    uint64_t seed = 0;
    do engine::TheRandom().Seed(++seed);
    while (DrawByWeight(DrelvinActivation::segmentWeights) != 1);

    Choose(GameFamily::F0SF0);
    table.Deal("7s 7h 7c Kd 3h");
    table.Stack(0, "4s 5h 6c 7d 8h");
    table.Stack(1, "2d 4d 6d 8d Td");
    table.Stack(2, "2d 4d 6d 8d Tc");
    table.PressDraw();
    std::vector<int> shown;
    const auto countUntil = [&](const std::function<bool()>& isOver) {
        table.driver.Until([&] {
            const std::string win = engine::Driver::Text("Win/Number");
            if (!win.empty()) shown.push_back(std::stoi(win));
            return isOver();
        });
        return shown.back();
    };
    EXPECT_EQ(countUntil([] { return PokerTable::IsShown("Mine"); }), 50);
    engine::TheRandom().Seed(seed);
    EXPECT_EQ(countUntil([] { return PokerTable::IsShown("BronzeWheel/SpinPrompt"); }), 50);
    table.driver.DragFrom({800, 300}, {0, 90});
    EXPECT_EQ(countUntil([] { return PokerTable::Manager::GetState() == GameStateType::WaitingForDeal; }),
              250);
    EXPECT_TRUE(std::ranges::is_sorted(shown));
    EXPECT_THAT(shown, testing::Contains(testing::AllOf(testing::Gt(50), testing::Lt(250))));
}

TEST_F(Drelvin, BetOneClimbsToTheBonusAndBeginsAgain) {
    EXPECT_THAT(table.TotalsAfter(BetButton::BetOne, 8), testing::ElementsAre(2, 3, 6, 9, 12, 15, 18, 1));
}

}  // namespace
}  // namespace casino::poker
