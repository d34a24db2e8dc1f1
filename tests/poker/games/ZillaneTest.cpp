#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"
#include "poker/games/multipliers/zillane/ZillaneBonusManager.h"
#include "support/CarriedEntry.h"

namespace casino::poker {

namespace {

using testing::ElementsAre;

TEST(ZillaneRules, WhatIsTooMuchGoesToTheOtherSideThenToTheNextAnimal) {
    ZillaneMeters meters{.values = {30, 35}, .reserve = 2};
    meters.Grow(1, 10);
    EXPECT_THAT(meters.values, ElementsAre(36, 36));
    EXPECT_EQ(meters.reserve, 5);

    engine::Random random(1);
    meters.Restart(0, 10, true, random);
    EXPECT_THAT(meters.values, ElementsAre(27, 36));
    EXPECT_EQ(meters.animals[0], ZillaneAnimal::goldenPig);
    meters.reserve = 20;
    meters.Restart(1, 10, true, random);
    EXPECT_EQ(meters.values[1], 36);
    EXPECT_EQ(meters.reserve, 6);
}

TEST(ZillaneRules, ThreeNeverBurstsAndOfEqualMetersTheRightGoesFirst) {
    const ZillaneMultiplier& rules = ZillaneMultiplier::Of(GameFamily::F0SF1);
    engine::Random random(1);
    for (int deal = 0; deal < 5000; ++deal) ASSERT_FALSE(rules.DrawBurst({{3, 3}}, random));
    EXPECT_EQ(rules.DrawBurst({{33, 33}}, random), 1);
    EXPECT_EQ(rules.DrawBurst({{34, 33}}, random), 0);
    EXPECT_THAT(ZillaneMultiplier::Spread(36, 10), ElementsAre(4, 4, 4, 4, 4, 4, 3, 3, 3, 3));
    EXPECT_THAT(ZillaneMultiplier::Spread(3, 5), testing::Each(1));
}

TEST(ZillaneRules, HandsThatPayNothingFeedByTheirPairs) {
    using enum GameFamily;
    const struct {
        GameFamily family;
        const char* cards;
        int amount;
        std::array<bool, 5> marked;
    } cases[]{{F0SF1, "3c 5s 9d 5h Kh", 2, {false, true, false, true, false}},
              {F0SF1, "6s 6h 3c 9d Kh", 3, {true, true}},
              {F0SF1, "2s Ah 3c 9d Kh", 0, {}},
              {F9SF3, "2s 7h Kc 9d Ah", 3, {true, false, true}},
              {F9SF3, "Ts Th 3c 9d Kh", 0, {}},
              {F9SF3, "3s 3h 4c 4d 9h", 4, {true, true, true, true}}};
    for (const auto& [family, cards, amount, marked] : cases) {
        const Codes codes = CodesOf(cards);
        const auto growth =
            ZillaneMultiplier::Of(family).GrowthFor(HandResultType::Nothing, std::span<const int, 5>(codes));
        EXPECT_EQ(growth.amount, amount) << cards;
        EXPECT_EQ(growth.resultCards, marked) << cards;
    }
}

TEST(Zillane, StoredMetersBurstOnlyAtTheFullBetAndAlsoForAPlayerWhoLeaves) {
    PokerTable table{PokerTable::Scene{"Zillane_3H"}};
    CarriedEntry{"Zillane_3H", "F0SF1"}.Set("34 3 0 4 0");
    table.Open();
    table.Choose(GameFamily::F1SF1);
    EXPECT_THAT(ZillaneBonusManager::instance->GetMeters().values, ElementsAre(3, 3))
        << "what is stored belongs to another pay table";
    table.Choose(GameFamily::F0SF1);
    table.Bet(5);
    table.Deal("9s 9h 9c 4d Kh");
    table.Draw();
    EXPECT_THAT(ZillaneBonusManager::instance->GetMeters().values, ElementsAre(34, 3));
    EXPECT_EQ(ZillaneBonusManager::instance->GetMeters().animals[1], ZillaneAnimal::goldenPig);

    table.BetFully();
    table.PressDeal("Ts Js Qs Ks As");
    EXPECT_EQ(table.Leave(), 34 * 4000);
    table.Open();
    const ZillaneMeters meters = ZillaneBonusManager::instance->GetMeters();
    const int golden = meters.animals[0] == ZillaneAnimal::goldenPig ? 12 : 0;
    EXPECT_EQ(meters.values[0] + meters.values[1], 3 + 3 + 15 + golden);
}

TEST(Zillane, TheBankOfANewcomerThatIsFedRisesOnceWithItsNewMeter) {
    PokerTable table{PokerTable::Scene{"Zillane_3H"}};
    for (const int speed : {1, 2}) {
        // The left one bursts, and whichever is fed, the newcomer gets some of it.
        CarriedEntry{"Zillane_3H", "F0SF1"}.Set("36 35 0 4 0");
        table.Open();
        PokerTable::Manager::SetGameSpeed(speed);
        table.BetFully();
        table.Deal("9s 9h 9c 4d 4h");
        const ZillaneBonusManager& barn = *ZillaneBonusManager::instance;
        table.driver.Until([&] { return !barn.IsAnimalWalking(); }, "the newcomer");
        const auto textOf = [](const char* digit) {
            return engine::Driver::Get<engine::Label>(digit).Text();
        };
        EXPECT_EQ(textOf("LeftStall/Tens") + textOf("LeftStall/Units"),
                  std::to_string(barn.GetMeters().values[0]));
        table.Leave();
    }
}

TEST(Zillane, BetOneClimbsHandByHandThenTogetherAndBeginsAnewWhereCreditsEnd) {
    PokerTable table{PokerTable::Scene{"Zillane_3H"}};
    for (const int total : {2, 3, 6, 9, 12, 15, 30, 1}) {
        BettingSystem::instance->BetOneClicked();
        EXPECT_EQ(BettingSystem::instance->GetTotalBet(), total);
    }
    PokerTable::Manager::CollectBet(PokerTable::Manager::GetCash() - 4);
    for (const int total : {2, 3, 1}) {
        BettingSystem::instance->BetOneClicked();
        EXPECT_EQ(BettingSystem::instance->GetTotalBet(), total);
    }
}

}  // namespace

}  // namespace casino::poker
