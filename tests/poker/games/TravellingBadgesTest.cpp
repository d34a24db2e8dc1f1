// Brenthos and Tamsorel, whose multipliers travel from hand to hand.
#include <numeric>
#include <set>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "foundation/WeightedValuePicker.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/PokerTable.h"
#include "poker/games/multipliers/brenthos/BrenthosBonusFeature.h"
#include "support/CarriedEntry.h"

namespace casino::poker {
namespace {

using Badges = BrenthosBonusFeature;
using testing::ElementsAre;

std::vector<int> HandMultipliers() {
    std::vector<int> multipliers;
    for (const auto& hand : DealingSystem::instance->Hands) multipliers.push_back(hand->GetWinMultiplier());
    return multipliers;
}

// Deals with a seed whose first draw at the end of the deal is a badge, or is none.
void DealWithDraw(PokerTable& table, std::string_view cards, bool drawsBadge) {
    table.PressDeal(cards);
    table.Await(GameStateType::Dealing);
    uint64_t seed = 0;
    do engine::TheRandom().Seed(++seed);
    while ((Badges::GetMultiplier(true) > 1) != drawsBadge);
    engine::TheRandom().Seed(seed);
    table.driver.Until([] { return !DealingSystem::instance->IsDealing(); }, "the end of the deal");
}

TEST(Brenthos, TheDrawChangesItsValueAtEachThreshold) {
    const int thresholds[]{885'057'470, 899'425'286, 913'793'102, 928'160'979,
                           942'528'735, 956'896'551, 971'264'367, 985'632'183};
    const auto valueAt = [](int draw) { return Badges::values.at(IndexByWeight(Badges::weights, draw)); };
    for (size_t index = 0; index < std::size(thresholds); ++index) {
        EXPECT_EQ(valueAt(thresholds[index] - 1), Badges::values[index]);
        EXPECT_EQ(valueAt(thresholds[index]), Badges::values[index + 1]);
    }
    EXPECT_EQ(valueAt(999'999'999), 12);
    EXPECT_EQ(IndexByWeight(Badges::weights, 1'000'000'000), -1);
}

TEST(Brenthos, BadgesMoveOnBeforeABonusDealMultiplyTheirHandsAndAreKeptWithTheRound) {
    PokerTable table{PokerTable::Scene{"Brenthos_5H"}};
    table.BetFully();
    for (const auto& [hand, badge] : {std::pair{0, 3}, {2, 12}, {4, 5}})
        Badges::instance->SetBadge(hand, badge);
    DealWithDraw(table, "Js Jh Jc 8d 8h", false);
    EXPECT_THAT(HandMultipliers(), ElementsAre(1, 3, 1, 12, 1));
    EXPECT_EQ(CarriedEntry{"Brenthos_5H"}.Get(), "");

    table.Hold({0, 1, 2, 3, 4});
    table.PressDraw();
    table.Await(GameStateType::CollectWinnings);
    EXPECT_TRUE(ResultSounds::IsAllHeldPlaying());
    EXPECT_FALSE(table.IsShown("Jam"));
    table.AwaitShown("Jam");
    EXPECT_FALSE(ResultSounds::IsAllHeldPlaying());
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 45 * 18);
    EXPECT_EQ(CarriedEntry{"Brenthos_5H"}.Get(), "1 3 1 12 1");
}

TEST(Brenthos, ADealtRoyalHasTheNewBadgeWhichTamsorelDoesNotDraw) {
    for (const std::string scene : {"Brenthos_5H", "Tamsorel_5H"}) {
        PokerTable table{PokerTable::Scene{scene}};
        table.BetFully();
        DealWithDraw(table, "Ts Js Qs Ks As", true);
        const int badge = Badges::instance->GetBadges().front();
        EXPECT_EQ(badge > 1, scene == "Brenthos_5H");
        table.Await(GameStateType::WaitingForDeal);
        EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 4000 * (4 + badge)) << scene;
    }
}

TEST(Brenthos, ADealtRoyalIsMultipliedByTheBadgesAtEverySpeed) {
    PokerTable table{PokerTable::Scene{"Brenthos_5H"}};
    table.BetFully();
    for (int speed = 0; speed < 3; ++speed) {
        PokerTable::Manager::SetGameSpeed(speed);
        Badges::instance->SetBadge(0, 12);
        table.PressDeal("Ts Js Qs Ks As");
        table.Await(GameStateType::CollectWinnings);
        table.Await(GameStateType::WaitingForDeal);
        const std::vector<int>& badges = Badges::instance->GetBadges();
        EXPECT_EQ(badges[1], 12);
        EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 4000 * std::reduce(badges.begin(), badges.end()));
    }
}

TEST(Brenthos, StoredBadgesWaitForTheBonusAndForTheirTableInBothGames) {
    for (const std::string scene : {"Brenthos_5H", "Tamsorel_5H"}) {
        PokerTable table{PokerTable::Scene{scene}};
        CarriedEntry{scene}.Set("12 1 4 1 1");
        table.Open();
        // Without the bonus, this draws no badge in place of the 12.
        DealWithDraw(table, "Js Jh 4c 8d 9h", true);
        EXPECT_THAT(HandMultipliers(), testing::Each(1));
        table.Draw();
        table.BetFully();
        EXPECT_THAT(HandMultipliers(), ElementsAre(12, 1, 4, 1, 1));

        table.Choose(GameType::Deuces);
        table.BetFully();
        EXPECT_THAT(HandMultipliers(), testing::Each(1));
    }
}

TEST(Brenthos, NoBadgeCrossesBetweenTrainingAndTrackedPlay) {
    PokerTable table{PokerTable::Scene{"Brenthos_5H"}};
    table.BetFully();
    Badges::instance->SetBadge(0, 3);
    DealWithDraw(table, "2s 5h 7c 9d Kh", false);
    table.Draw();
    table.SetMode(GameMode::Training);
    EXPECT_THAT(HandMultipliers(), testing::Each(1));
    Badges::instance->SetBadge(2, 12);
    table.SetMode(GameMode::Tracking);
    EXPECT_THAT(HandMultipliers(), ElementsAre(1, 3, 1, 1, 1));
}

TEST(Brenthos, TheBetClimbsToItsBonusWaitsAndStartsAgain) {
    PokerTable table{PokerTable::Scene{"Brenthos_5H"}};
    EXPECT_THAT(table.TotalsAfter(BetButton::BetOne, 10), ElementsAre(2, 3, 4, 5, 10, 15, 20, 25, 40, 1));
    EXPECT_THAT(table.TotalsAfter(BetButton::BetAllHands, 7), ElementsAre(5, 10, 15, 20, 25, 40, 5));
}

TEST(Tamsorel, EveryMoveDrawsAnewAlsoForWhoLeavesDuringIt) {
    PokerTable table{PokerTable::Scene{"Tamsorel_3H"}};
    std::set<int> seen;
    for (int round = 0; round < 8; ++round) {
        table.BetFully();
        Badges::instance->SetBadge(0, 2);
        table.PressDeal("Ts Js Qs Ks As");
        const std::vector<int> badges = Badges::instance->GetBadges();
        EXPECT_EQ(table.Leave(), 4000 * (1 + badges[1] + badges[2]));
        table.Open();
        EXPECT_EQ(Badges::instance->GetBadges(), badges);
        seen.insert(badges[1]);
    }
    EXPECT_GT(seen.size(), 2u);
    EXPECT_FALSE(seen.contains(1));
}

TEST(Tamsorel, TheGameWaitsForANewBadgeWhosePanelStaysUntilTheNextDeal) {
    PokerTable table{PokerTable::Scene{"Tamsorel_3H"}};
    table.BetFully();
    DealWithDraw(table, "Js Jh 4c 8d 9h", true);
    const Locks& draw = DealingSystem::instance->drawButtonLocks;
    EXPECT_TRUE(draw.IsLocked());
    table.driver.Until(
        [] {
            return engine::Driver::Get<engine::Button>("PlayBar/Draw").IsAlive() &&
                   !DealingSystem::instance->drawButtonLocks.IsLocked();
        },
        "DRAW");
    table.Draw();
    EXPECT_TRUE(table.IsShown("AwardPanel"));
    DealWithDraw(table, "Js Jh 4c 8d 9h", false);
    EXPECT_FALSE(draw.IsLocked());
    EXPECT_FALSE(table.IsShown("AwardPanel"));
}

}  // namespace
}  // namespace casino::poker
