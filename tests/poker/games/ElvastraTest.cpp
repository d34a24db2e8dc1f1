#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "foundation/DefaultAnswer.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/games/wheels/elvastra/ElvastraWheel.h"
#include "support/CarriedEntry.h"

namespace casino::poker {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

TEST(ElvastraSlices, FollowTheNaturalCardsOfTheDeal) {
    const std::pair<const char*, elvastra::Earned> cases[]{
        {"Ks Kh 4c 4d 9h", {}},
        {"Qs Kh Ac 2d 3h", {}},
        {"2s 9h 2c Kd 2h", {500, false}},
        {"As Ah Ac Kd 2h", {800, false}},
        {"As 2h 3c 4d 5h", {800, false}},
        {"6s 2h 3c 4d 5h", {825, false}},
        {"As Kh Qc Jd Th", {1200, false}},
        {"7h 2h 3h 4h 5h", {800, false}},
        {"Ah 2h 3h 4h 6h", {1600, false}},
        {"4s Qh 4c Qd Qs", {1300, true}},
        {"As 2h 2c 2d 2s", {1500, true}},
        {"Ac 2c 3c 4c 5c", {4000, true}},
    };
    for (const auto& [cards, earned] : cases) {
        const Codes codes = CodesOf(cards);
        EXPECT_EQ(elvastra::pickSegmentAmount(std::span(codes).first<5>()), earned) << cards;
    }
}

class Elvastra : public testing::Test {
protected:
    static ElvastraWheel& Wheel() { return *ElvastraWheel::instance; }
    // The values of the slices that the player has filled.
    static std::vector<int> Filled() {
        std::vector<int> values;
        for (const int slice : {0, 1, 3, 4, 5, 7})
            if (Wheel().GetValue(slice) > 0) values.push_back(Wheel().GetValue(slice));
        return values;
    }
    void DealAndHold(std::string_view cards) {
        table.Deal(cards);
        table.Hold({0, 1, 2, 3, 4});
    }

    PokerTable table{PokerTable::Scene{"Elvastra_3H"}};
};

TEST_F(Elvastra, AFullHouseFillsEveryEmptySliceAndTheWheelPaysWhereItStops) {
    BettingSystem::instance->SetBet({std::vector(3, HandBet{5})});
    table.PlayPat("7s 7h 7c Kd 2h");
    EXPECT_THAT(Filled(), ElementsAre());
    table.BetFully();
    table.PlayPat("7s 7h 7c Kd 2h");
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 45);

    const int credits = PokerTable::Manager::GetCash();
    DealAndHold("Qs Qh Qc 4d 4h");
    EXPECT_THAT(Filled(), UnorderedElementsAre(625, 1300, 1300, 1300, 1300, 1300));
    table.PressDraw();
    table.AwaitShown("HubSpin");
    DefaultAnswer::Give();
    table.AwaitShown("Award");
    const int prize = Wheel().GetValue(Wheel().SegmentUnderPointer());
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 0);
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(PokerTable::Manager::GetCash(), credits - 20 + 135 + prize);
    EXPECT_EQ(engine::Driver::Text("PreviousWinText"), std::to_string(prize));
    table.Open();
    EXPECT_THAT(Filled(), ElementsAre());
}

TEST_F(Elvastra, ADealtRoyalIsPaidAtOnceAndTheSpinOnTop) {
    table.BetFully();
    table.PressDeal("Th Jh Qh Kh Ah");
    table.AwaitShown("HubSpin");
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 12000);
    const int prize = table.Leave() - 12000;
    EXPECT_THAT(prize, testing::AnyOf(4000, 10000));
    EXPECT_EQ(engine::Driver::Text("Hand0/ResultWin"), fmt::format("4000 + {}", prize));
}

TEST_F(Elvastra, SlicesAreKeptWithTheRoundAndTrainingHasItsOwn) {
    table.BetFully();
    table.Deal("As Kh Qc Jd Th");
    EXPECT_THAT(Filled(), ElementsAre(1200));
    table.Draw();

    table.SetMode(GameMode::Training);
    EXPECT_THAT(Filled(), ElementsAre());
    table.PlayPat("7s 7h 7c Kd 2h");
    table.SetMode(GameMode::Tracking);
    EXPECT_THAT(Filled(), ElementsAre(1200));
    table.Open();
    EXPECT_THAT(Filled(), ElementsAre(1200));
}

TEST_F(Elvastra, AWheelThatWasLeftFullIsOnlyShownUntilADealEarnsASlice) {
    CarriedEntry{"Elvastra_3H", ""}.Set("650 650 0 650 650 650 0 650");
    table.Open();
    table.BetFully();
    engine::Driver::Get<engine::Button>("WheelButton").Click();
    EXPECT_FALSE(GameStateController::instance->CanChangeGameMode());
    table.driver.Until([] { return !Wheel().IsShowing(); });
    table.PlayPat("Ks 9h 7c 4d 2h");
    EXPECT_EQ(Filled().size(), 6);

    DealAndHold("7s 7h 7c Kd 2h");
    EXPECT_THAT(table.Leave() - 45, testing::AnyOf(650, 4000, 10000));
    EXPECT_THAT(Filled(), ElementsAre());
}

}  // namespace
}  // namespace casino::poker
