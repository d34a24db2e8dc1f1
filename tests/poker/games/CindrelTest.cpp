// The games in which four of a kind stops the draw for a spin: Cindrel, and Wexmoor with its jackpots.
#include <gmock/gmock.h>

#include "foundation/DefaultAnswer.h"
#include "foundation/Instance.h"
#include "poker/framework/PokerTable.h"
#include "poker/games/wheels/wexmoor/WexmoorDealingSystem.h"

namespace casino::poker {
namespace {

using engine::Driver;

class SpinTable : public PokerTable {
public:
    explicit SpinTable(std::string name) : PokerTable(Scene{std::move(name)}) { BetFully(); }

    // Three sevens are held, and the hands that are named draw the fourth.
    void DrawToSevens(std::initializer_list<int> lucky) {
        Deal("7s 7h 7d 3c 9h");
        Hold({0, 1, 2});
        for (int hand = 0; hand < 3; ++hand) Stack(hand, std::ranges::count(lucky, hand) ? "7c Kd" : "Qc Kd");
        PressDraw();
    }
    void AwaitGone(const std::string& path) {
        driver.Until([&] { return !IsShown(path); }, path);
    }
    void PressSpin() {
        AwaitShown("PlayBar/Spin");
        driver.Tap("PlayBar/Spin");
    }
    // Returns what is written on the segment on which the wheel stops, once the wheel has left.
    std::string WatchSpin() {
        AwaitShown("Award");
        const std::string text = Driver::Text("Prize" + std::to_string(Wheel().SegmentUnderPointer()));
        AwaitGone("Award");
        return text;
    }
    void FinishRound() {
        driver.Until([] {
            DefaultAnswer::OnGoOn.Raise();
            return Manager::GetState() == GameStateType::WaitingForDeal;
        });
    }
    static SpinWheel& Wheel() { return Driver::Get<SpinWheel>("Feature/Wheel"); }
};

TEST(Cindrel, TwoHandsSpinInTheirOrderAtEverySpeedAndWinWhatTheWheelStopsOn) {
    SpinTable table("Cindrel_3H");
    for (const int speed : {0, 1, 2}) {
        SCOPED_TRACE(speed);
        PokerTable::Manager::SetGameSpeed(speed);
        const int before = PokerTable::Manager::GetCash();
        table.DrawToSevens({0, 2});
        int prizes = 0;
        for (const std::string hand : {"Hand0", "Hand2"}) {
            table.AwaitShown(hand + "/SpinSign");
            EXPECT_EQ(Driver::Text(hand + "/ResultWin"), "125 + spin");
            EXPECT_EQ(table.HandAt(2).GetWinnings(), hand == "Hand2" ? 125 : 0);
            table.PressSpin();
            const std::string prize = table.WatchSpin();
            EXPECT_EQ(Driver::Text(hand + "/ResultWin"), "125 + " + prize);
            prizes += std::stoi(prize);
        }
        table.Await(GameStateType::WaitingForDeal);
        EXPECT_EQ(PokerTable::Manager::GetCash(), before - 18 + 125 + 15 + 125 + prizes);
    }
}

TEST(Cindrel, OnlyFourNaturalCardsAtTheBonusBetSpin) {
    const struct {
        GameType type;
        bool hasBonus;
        const char* cards;
        bool spins;
    } cases[] = {
        {GameType::Jacks, false, "7s 7h 7d 7c 9h", false}, {GameType::Jacks, true, "7s 7h 7d 9c 9h", false},
        {GameType::Deuces, true, "7s 7h 7d 2c 9h", false}, {GameType::Deuces, true, "7s 7h 7d 7c 9h", true},
        {GameType::Deuces, true, "7s 7h 7d 7c 2h", true},  {GameType::Deuces, true, "2s 2h 2d 2c 9h", true}};
    SpinTable table("Cindrel_3H");
    for (const auto& [type, hasBonus, cards, spins] : cases) {
        SCOPED_TRACE(cards);
        table.Choose(type);
        hasBonus ? table.BetFully() : table.Bet(5);
        table.Deal(cards);
        table.Hold({0, 1, 2, 3, 4});
        table.PressDraw();
        table.Leave();
        EXPECT_EQ(PokerTable::Manager::GetGameSpecificWinnings() > 0, spins);
    }
}

TEST(Cindrel, TheWheelGoesByItselfAfterTwoMinutes) {
    SpinTable table("Cindrel_3H");
    table.DrawToSevens({2});
    table.AwaitShown("PressToSpin");
    for (int second = 0; second < 119; ++second) table.driver.Frame(1);
    EXPECT_TRUE(table.IsShown("PressToSpin"));
    table.driver.Wait(2.5);
    EXPECT_TRUE(table.Wheel().IsTurning());
}

TEST(Cindrel, TheBonusComesToAllHandsAtOnce) {
    PokerTable table(PokerTable::Scene{"Cindrel_3H"});
    EXPECT_THAT(table.TotalsAfter(BetButton::BetOne, 7), testing::ElementsAre(2, 3, 6, 9, 12, 15, 18));
}

// The trainer's own tables count the wheel as 427.922 credits.
TEST(Cindrel, TheAveragePrizeIsWhatTheTrainerCounts) {
    SpinTable table("Cindrel_3H");
    const WeightedValuePicker wheel(Instance<CindrelDealingSystem>()->GetPrizes());
    constexpr int spins = 200'000;
    double sum = 0;
    for (int spin = 0; spin < spins; ++spin) sum += wheel.GetValue().amount;
    EXPECT_NEAR(sum / spins, 427.922, 3);
}

TEST(Cindrel, BothGamesOfferFairTablesWhoseBonusFamiliesPayTheSame) {
    for (const std::string scene : {"Cindrel_3H", "Wexmoor_3H"}) {
        SpinTable table(scene);
        for (const Paytable* offered : table.Offered()) {
            SCOPED_TRACE(scene + " " + offered->Object().name);
            EXPECT_NEAR(std::stod(offered->percentage), 98, 3);
            for (const PaytableValue& row : offered->GetValues(PaytableType::Standard))
                EXPECT_EQ(offered->CalculateWinnings(row.eval, 6, PaytableType::Bonus),
                          offered->CalculateWinnings(row.eval, 5, PaytableType::Standard));
        }
    }
}

TEST(Wexmoor, TheWheelTurnsTheWayOfTheSwipe) {
    const struct {
        std::optional<engine::Vec2> swipe;
        bool isClockwise;
    } cases[] = {{{{90, 70}}, true},   {{{0, 0}}, false},    {{{-90, -70}}, true},
                 {{{90, -70}}, false}, {std::nullopt, true}, {{{-90, 70}}, false}};
    SpinTable table("Wexmoor_3H");
    for (const auto& [swipe, isClockwise] : cases) {
        table.DrawToSevens({0});
        table.PressSpin();
        table.AwaitShown("SpinPrompt");
        if (swipe)
            table.driver.DragFrom({640, 300}, *swipe);
        else
            for (int second = 0; second < 60; ++second) table.driver.Frame(1);
        table.AwaitShown("Spinning");
        const float before = table.Wheel().Angle();
        table.driver.Wait(0.1);
        EXPECT_EQ(std::remainder(table.Wheel().Angle() - before, 360.f) > 0, isClockwise);
        table.Leave();
    }
}

TEST(Wexmoor, AJackpotPaysWhatItHasGrownToAndItsMeterKeepsTheSecret) {
    SpinTable table("Wexmoor_3H");
    auto& jackpots = MajorMinorProgressiveCoordinator::instance->Controller();
    for (int deal = 0; deal < 19; ++deal) jackpots.OnDeal();
    for (const char* button : {"Pick", "ForcedPrize", "ForcedPrize", "PickDialog/CloseButton"})
        table.driver.Tap(button);
    table.driver.Until("Deal", engine::Is::Alive);

    table.DrawToSevens({0, 1});
    table.PressSpin();
    table.AwaitShown("SpinPrompt");
    EXPECT_TRUE(table.IsShown("FirstSpin"));
    EXPECT_EQ(Driver::Text("MajorText"), "$1,000.50");
    table.driver.TapAt({640, 300});
    EXPECT_EQ(table.WatchSpin(), "MAJOR");
    EXPECT_EQ(Driver::Text("Hand0/ResultWin"), "125 + Jackpot");
    EXPECT_EQ(PokerTable::Manager::GetGameSpecificWinnings(), 4002);
    EXPECT_EQ(Driver::Text("MajorText"), "$1,000.00");
    EXPECT_EQ(Driver::Text("MinorText"), "$250.50");

    table.PressSpin();
    table.AwaitShown("FurtherSpin");
    table.FinishRound();
    EXPECT_TRUE(table.IsShown("WheelWin/Jackpot"));

    Driver::Get<ForcingButton>("ForcedPrize").Force(500);
    table.DrawToSevens({0});
    table.FinishRound();
    EXPECT_TRUE(table.IsShown("WheelWin/Total")) << "an ordinary prize";
}

TEST(Wexmoor, TheWinDisplayCountsTheSpinsOfItsOwnRoundOnly) {
    SpinTable table("Wexmoor_3H");
    table.DrawToSevens({1});
    table.PressSpin();
    table.AwaitShown("SpinPrompt");
    DefaultAnswer::OnGoOn.Raise();
    const std::string prize = table.WatchSpin();
    table.driver.Until("Jam", engine::Is::Alive);
    table.driver.Tap("Jam");
    EXPECT_EQ(Driver::Text("WheelWin/Total"), prize);

    table.Await(GameStateType::WaitingForDeal);
    table.DrawToSevens({});
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_FALSE(table.IsShown("WheelWin/Panel"));
}

}  // namespace
}  // namespace casino::poker
