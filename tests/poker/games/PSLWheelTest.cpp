// Pastrel with a wheel: the bonus card's two awards, the swipe, the bet and the odds.
#include <set>

#include <gmock/gmock.h>

#include "engine/Numbers.h"
#include "foundation/DefaultAnswer.h"
#include "foundation/Instance.h"
#include "poker/framework/PokerTable.h"
#include "poker/games/pastrel/pslwheel/PSLWheelDealer.h"

namespace casino::poker {
namespace {

using engine::Driver;

class GardenTable : public PokerTable {
public:
    GardenTable() : PokerTable(Scene{"PSLWheel_5H"}) { BetFully(); }

    static void Force(PSLWheelBonusLogic::Award award) {
        Instance<PSLWheelDealer>()->forcedAward.Force(award);
    }
    static PSLWheel_Wheel& Disc() { return Driver::Get<PSLWheel_Wheel>("Feature/Wheel"); }
    bool IsTurningClockwise() {
        driver.Until([] { return Disc().IsTurning(); });
        const float before = Disc().Angle();
        driver.Frame();
        return std::remainder(Disc().Angle() - before, 360.f) > 0;
    }
};

TEST(PSLWheel, AMultiplierOnAnyCardOfADealtRoyalMultipliesItAtEverySpeed) {
    GardenTable table;
    std::set<float> places;
    for (int round = 0; round < 60 && (round < 4 || places.size() < cardsInHand); ++round) {
        table.driver.Tap("PlayBar/Speed");
        table.Force({.Multiplier = 3});
        table.PressDeal("Ts Js Qs Ks As");
        table.AwaitShown("BonusCard/Shown");
        places.insert(Driver::Get<engine::Animator>("BonusCard/Shown").Object().at.x);
        ASSERT_EQ(table.Leave(), 5 * 4000 * 3);
        table.Await(GameStateType::WaitingForDeal);
    }
    EXPECT_EQ(places.size(), cardsInHand);
}

TEST(PSLWheel, TheMultiplierShowsForItsRoundOnly) {
    GardenTable table;
    table.Force({.Multiplier = 8});
    table.Deal("Js Jh Jd 4c 4h");
    EXPECT_EQ(Driver::Text("FullHouse/Pay"), "360");
    table.Hold({0, 1, 2, 3, 4});
    table.Draw();
    EXPECT_EQ(Driver::Text("FullHouse/Pay"), "45");

    table.Bet(5);
    table.Force({.Multiplier = 8});
    EXPECT_EQ(table.PlayPat("Js Jh Jd 4c 4h"), 5 * 45);
    EXPECT_FALSE(table.IsShown("BonusBox/Medallion/Prize"));
}

TEST(PSLWheel, TheWheelFollowsTheSwipeOrElseTheLastOneAndStopsOnWhatItPays) {
    struct Case {
        std::optional<engine::Vec2> swipe;
        bool isClockwise;
        int credits;
    };
    GardenTable table;
    for (const auto& [swipe, isClockwise, credits] : {Case{{}, true, 800},
                                                      {engine::Vec2{120, -90}, false, 2000},
                                                      {{}, false, 500},
                                                      {engine::Vec2{120, 90}, true, 4000}}) {
        SCOPED_TRACE(credits);
        const int before = GameStateManagerBehaviour::GetCash();
        table.Force({.WheelWin = credits});
        table.PressDeal("Ts Js Qs Ks As");
        table.AwaitShown("SwipeToSpin");
        if (swipe)
            table.driver.DragFrom({640, 300}, *swipe);
        else
            DefaultAnswer::OnGoOn.Raise();
        EXPECT_EQ(table.IsTurningClockwise(), isClockwise);
        table.AwaitShown("Award");
        EXPECT_EQ(Driver::Text("Prize" + std::to_string(table.Disc().SegmentUnderPointer())),
                  std::to_string(credits));
        table.Await(GameStateType::WaitingForDeal);
        EXPECT_EQ(GameStateManagerBehaviour::GetCash(), before - 50 + 20000 + credits);
        EXPECT_EQ(Driver::Text("Win/Number"), engine::Grouped(20000 + credits));
        EXPECT_EQ(Driver::Text("BonusBox/Number"), std::to_string(credits));
    }
}

TEST(PSLWheel, TheBonusStepExistsOnlyOnAllHands) {
    PokerTable table(PokerTable::Scene{"PSLWheel_5H"});
    std::vector<int> totals;
    for (int press = 0; press < 6; ++press) {
        table.driver.Tap("BetOne");
        totals.push_back(BettingSystem::instance->GetTotalBet());
    }
    EXPECT_THAT(totals, testing::ElementsAre(5, 10, 15, 20, 25, 50));
    EXPECT_EQ(Driver::Text("BetOne/Number"), "5");
    table.driver.Tap("SelectHands");
    EXPECT_EQ(BettingSystem::instance->GetTotalBet(), 1);
    table.driver.Tap("BetMax");
    EXPECT_EQ(Driver::Text("BetOne/Number"), "10");
}

TEST(PSLWheel, TheOtherModelPlacesPastrelsWholeMultiplyBetInOneStep) {
    PokerTable table(R"(families="F0SF0" bets="hand" model="PSLWheelBetSystem" panel="PSLWheelBetPanel")",
                     R"(<change path="Bets"><PSLWheelBetSystem multiplyMax="2"/></change>)");
    table.Bet(5);
    table.driver.Tap("BetOne");
    EXPECT_EQ(BettingSystem::instance->GetTotalBet(), 3 * (5 + 2));
    EXPECT_EQ(Driver::Text("BetOne/Number"), "5");
}

TEST(PSLWheel, ThePaysStateTheOddsAndTheirBetGoesRound) {
    GardenTable table;
    table.driver.Tap("PlayBar/SeePays");
    table.driver.Wait(0.5);
    EXPECT_THAT(Driver::Text("GameInfo"),
                testing::ContainsRegex("1 in 11.05 games .* of 5.01, .* 1 in 40 games .* 648.57 credits"));
    EXPECT_TRUE(table.IsShown("BonusBetActive"));
    table.driver.Tap("PaysDialog/BetUp");
    EXPECT_EQ(Driver::Text("PaysBet"), "Bet 1");
    EXPECT_FALSE(table.IsShown("BonusBetActive"));
    table.driver.Tap("PaysDialog/BetDown");
    EXPECT_EQ(Driver::Text("PaysBet"), "Bet 10");
}

TEST(PSLWheel, AwardsComeAsOftenAsTheyWeigh) {
    const GardenTable table;
    const PSLWheelBonusLogic logic(10, 23);
    constexpr int rolls = 400'000;
    std::map<int, double> multipliers, wins;
    for (int roll = 0; roll < rolls; ++roll) {
        const PSLWheelBonusLogic::Award award = logic.RollForPSL();
        ++(award.WheelWin > 0 ? wins[award.WheelWin] : multipliers[award.Multiplier]);
    }
    const auto expectShare = [](double count, double share) {
        EXPECT_NEAR(count, rolls * share, 5 * std::sqrt(rolls * share));
    };
    expectShare(multipliers[2], 4. / 878);
    expectShare(multipliers[10], 10. / 878);
    expectShare(wins[200], 29. / 878 * 10 / 725);
    expectShare(wins[700], 29. / 878 * 150 / 725);
    expectShare(wins[4000], 29. / 878 * 10 / 725);
}

}  // namespace
}  // namespace casino::poker
