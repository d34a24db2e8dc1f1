// The games whose bonus bet is on four of a kind: Ostrevan, its jackpot wheels, and Tolvane's pick board.
#include <numeric>

#include <gmock/gmock.h>

#include "engine/store/Preferences.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/pays/PaytableConfig.h"
#include "poker/games/bonuses/ostrevan/OstrevanAudioManager.h"
#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotBonusManager.h"
#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotSplitHandInterface.h"
#include "poker/games/bonuses/tolvane/BonusDeck.h"
#include "poker/games/bonuses/tolvane/CardBackCredits.h"

namespace casino::poker {
namespace {

using engine::Driver;

class FourOfAKindTable : public PokerTable {
public:
    // At the full bet.
    explicit FourOfAKindTable(std::string name) : PokerTable(Scene{std::move(name)}) { BetFully(); }

    // Holds the first three cards, and begins a draw in which each hand gets its two.
    void DrawTwo(std::string_view dealt, std::array<std::string_view, 3> drawn) {
        Deal(dealt);
        Hold({0, 1, 2});
        for (int hand = 0; hand < 3; ++hand) Stack(hand, drawn[hand]);
        PressDraw();
    }

    void TapWhenAlive(const std::string& path) {
        AwaitShown(path);
        driver.Until([&] { return Driver::Get<engine::Button>(path).IsAlive(); }, path);
        driver.Wait(0.4);
        driver.Tap(path);
    }
};

TEST(FourOfAKindGames, OfferFairTablesWhoseBonusFamiliesHaveTheSameRows) {
    for (const std::string scene : {"Ostrevan_3H", "OstrevanJackpots_3H", "Tolvane_3H"}) {
        SCOPED_TRACE(scene);
        FourOfAKindTable table(scene);
        const int stake = BettingSystem::instance->GetMaximumBetPerHand(true);
        for (const Paytable* offered : table.Offered()) {
            EXPECT_NEAR(std::stod(offered->percentage), 98, 3);
            EXPECT_TRUE(scene != "OstrevanJackpots_3H" || jackpots::WeightsOf(offered->family));
            for (const PaytableValue& row : offered->GetValues())
                EXPECT_EQ(offered->CalculateWinnings(row.eval, 5, PaytableType::Bonus),
                          offered->CalculateWinnings(row.eval, stake));
        }
    }
}

TEST(Ostrevan, BetOneClimbsToTheBonusAndStartsAgainButNeverAboveTheCredits) {
    PokerTable table(PokerTable::Scene{"Ostrevan_3H"});
    std::vector<int> totals;
    const auto press = [&](int times) {
        for (totals.clear(); times > 0; --times) {
            table.driver.Tap("BetOne");
            totals.push_back(BettingSystem::instance->GetTotalBet());
        }
    };
    press(8);
    EXPECT_THAT(totals, testing::ElementsAre(2, 3, 6, 9, 12, 15, 18, 1));

    table.Bet(5);
    PokerTable::Manager::SetCash(10'000);
    PokerTable::Manager::CollectBet(10'000 - 17);
    BettingSystem::instance->BetOneClicked();
    BettingSystem::instance->BetAllHandsClicked();
    EXPECT_EQ(BettingSystem::instance->GetTotalBet(), 15);
}

TEST(Ostrevan, OnlyTheSixthCreditRaisesAndMarksFourOfAKind) {
    FourOfAKindTable table("Ostrevan_3H");
    for (const bool hasBonus : {true, false}) {
        table.DrawTwo("9s 9h 9c 4d 5d", {"9d 2c", "Kd Kc", "2s 3s"});
        table.Await(GameStateType::WaitingForDeal);
        EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), (hasBonus ? 553 : 125) + 45 + 15);
        EXPECT_EQ(table.IsShown("Hand0/Seal"), hasBonus);
        EXPECT_EQ(table.IsShown("LeftColumn/FourOfAKind/BonusMark"), hasBonus);
        EXPECT_FALSE(table.IsShown("Hand1/Seal"));
        table.Bet(5);
    }
}

TEST(Ostrevan, TheWinIsNotCountedBeforeTheFanfareOfAWholeHandHasEnded) {
    FourOfAKindTable table("Ostrevan_3H");
    table.Deal("9s 9h 9c 4d 4s");
    table.Hold({0, 1, 2, 3, 4});
    table.PressDraw();
    table.Await(GameStateType::CollectWinnings);
    ASSERT_TRUE(ResultSounds::IsAllHeldPlaying());
    Driver::Get<engine::Button>("Jam").Click();
    table.driver.Wait(0.2);
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 0);
    EXPECT_EQ(Driver::Text("Win/Number"), "");
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 3 * 45);
}

TEST(OstrevanJackpots, EachWheelStopsOnWhatItPaysAndTheRoundWaitsForAllOfThem) {
    FourOfAKindTable table("OstrevanJackpots_3H");
    table.DrawTwo("9s 9h 9c 4d 5d", {"9d 2c", "Kd Kc", "2s 9d"});
    OstrevanJackpotBonusManager::instance->GetHandInterface(2).ForceJackpotOnNextRound();

    table.TapWhenAlive("Hand0/Spin");
    EXPECT_FALSE(table.IsShown("Hand1/Spin"));
    EXPECT_FALSE(Driver::Get<engine::Button>("Hand2/Spin").IsAlive()) << "one at a time";
    table.driver.Wait(20);
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 0);
    table.TapWhenAlive("Hand2/Spin");
    table.Await(GameStateType::WaitingForDeal);

    const auto& first = Driver::Get<OstrevanJackpotWheel>("Hand0/Wheel");
    EXPECT_EQ(Driver::Get<OstrevanJackpotWheel>("Hand2/Wheel").ChosenSegment().winValue, 20'000);
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(),
              625 + 40 + 625 + first.ChosenSegment().winValue + 20'000);
    EXPECT_EQ(engine::ThePreferences().GetInt("F0SF20_wheelSegment", -1), first.SegmentUnderPointer());

    table.Deal("2s 5h 7c 9d Kh");
    EXPECT_FALSE(table.IsShown("Hand2/WinDisplaySegment")) << "the last round's prize";
}

TEST(OstrevanJackpots, WhoLeavesIsPaidEveryWheelThatWasEarned) {
    FourOfAKindTable table("OstrevanJackpots_3H");
    table.DrawTwo("9s 9h 9c 4d 5d", {"9d 2c", "Kd Kc", "2s 9d"});
    OstrevanJackpotBonusManager::instance->GetHandInterface(2).ForceJackpotOnNextRound();
    table.TapWhenAlive("Hand2/Spin");
    const int paid = table.Leave();
    EXPECT_THAT(jackpots::winVals, testing::Contains(paid - (625 + 40 + 625 + 20'000)));
}

TEST(OstrevanJackpots, TrainingSavesNoSpinAndItsForcedJackpotEndsWithIt) {
    FourOfAKindTable table("OstrevanJackpots_3H");
    const auto& wheel = Driver::Get<OstrevanJackpotWheel>("Hand2/Wheel");
    Send<PublicMessage::TrainingModeSet>();
    table.DrawTwo("9s 9h 9c 4d 5d", {"9d 2c", "Kd Kc", "2s 3d"});
    table.TapWhenAlive("Hand0/Spin");
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_FALSE(engine::ThePreferences().Has("F0SF20_angle"));

    table.driver.Tap("Pick");
    table.TapWhenAlive("ForceJackpot");
    EXPECT_TRUE(wheel.forcedValue.Get());
    Send<PublicMessage::TrackingModeSet>();
    EXPECT_FALSE(wheel.forcedValue.Get());
}

TEST(OstrevanJackpots, NoWheelComesWithoutTheBonusBetOrWithoutWeightsOrForWildFours) {
    const std::function<void(FourOfAKindTable&)> cases[] = {
        [](FourOfAKindTable& table) { table.Bet(5); },
        [](FourOfAKindTable&) { PokerTable::Manager::GetActivePaytable()->family = GameFamily::F0SF1; },
        [](FourOfAKindTable& table) { table.Choose(GameFamily::F9SF3); }};
    for (const auto& prepare : cases) {
        FourOfAKindTable table("OstrevanJackpots_3H");
        prepare(table);
        table.DrawTwo("9s 9h 9c 4d 5d", {"9d 3c", "9d 3c", "9d 3c"});
        table.Await(GameStateType::WaitingForDeal);
        EXPECT_EQ(PokerTable::Manager::GetGameSpecificWinnings(), 0);
    }
}

TEST(OstrevanJackpots, ASecondPressOfDrawHurriesTheCards) {
    FourOfAKindTable table("OstrevanJackpots_3H");
    table.Deal("2s 5h 8c Jd Kc");
    table.PressDraw();
    table.PressDraw();
    table.driver.Wait(0.3);
    EXPECT_NE(PokerTable::Manager::GetState(), GameStateType::Drawing);
}

TEST(Tolvane, FourOfOneRankEarnsPicksByThatRank) {
    const struct {
        GameFamily family;
        const char *dealt, *drawn;
        int picks;
    } cases[] = {
        {GameFamily::F0SF0, "As Ah Ac 7d 8d", "Ad 3c", 3}, {GameFamily::F0SF0, "4s 4h 4c 7d 8d", "4d Kc", 2},
        {GameFamily::F4SF1, "5s 5h 5c 7d 8d", "5d Ac", 1}, {GameFamily::F4SF1, "3s 3h 3c 7d 8d", "3d Ac", 2},
        {GameFamily::F9SF1, "2s 2h 2c 7d 8d", "2d Kc", 2}, {GameFamily::F9SF1, "As Ah Ac 7d 8d", "Ad 2c", 3},
        {GameFamily::F9SF1, "As Ah Ac 7d 8d", "2d Kc", 0},
    };
    for (const auto& [family, dealt, drawn, picks] : cases) {
        FourOfAKindTable table("Tolvane_3H");
        table.Choose(family);
        table.DrawTwo(dealt, {"9s Ts", "9s Ts", drawn});
        table.Await(GameStateType::CollectWinnings);
        EXPECT_EQ(BonusManager::instance->GetTotalPicks(), picks) << dealt << " draws " << drawn;
    }
}

TEST(Tolvane, WhereDeucesAreWildOnlyFourOfThemAreMarkedAsEarningPicks) {
    FourOfAKindTable table("Tolvane_3H");
    table.Choose(GameFamily::F9SF1);
    table.driver.Tap("PlayBar/SeePays");
    EXPECT_TRUE(table.IsShown("Guides/FourW/BonusMark"));
    EXPECT_TRUE(table.IsShown("PaysDialog/FourW/Marker"));
    EXPECT_FALSE(table.IsShown("Guides/FourOfAKind/BonusMark"));
    EXPECT_FALSE(table.IsShown("PaysDialog/FourOfAKind/Marker"));
}

TEST(Tolvane, PicksPayWhatTheyShowAndNoMoreCanBeTakenThanWereEarned) {
    FourOfAKindTable table("Tolvane_3H");
    for (int bonus = 0; bonus < 2; ++bonus) {
        table.DrawTwo("4s 4h 4c 7d 8d", {"4d Kc", "9s Ts", "9s Ts"});
        const auto places = PaytableConfig::instance->Object().Parent()->GetAll<CardBackCredits>();

        // Nobody presses SHUFFLE, and a card cannot be picked on its way.
        table.AwaitShown("Place1/PickBack");
        EXPECT_FALSE(places[0]->back->isReady);
        places[0]->back->Click();
        table.AwaitShown("PickCardSprite");
        EXPECT_TRUE(places[0]->back->isReady);
        for (const int place : {7, 7, 20, 30}) places[place]->back->OnClick.Raise();
        table.Await(GameStateType::WaitingForDeal);

        EXPECT_EQ(PokerTable::Manager::Ledger().Credited(),
                  125 + 15 + 15 + places[7]->GetCredits() + places[20]->GetCredits());
        EXPECT_EQ(places[20]->GetLook(), CardBackCredits::Look::Picked) << "not lost to a double tap";
        std::map<int, int> board;
        for (const CardBackCredits* place : places) ++board[place->GetCredits()];
        EXPECT_EQ(board, (std::map<int, int>{{200, 36}, {280, 12}, {400, 4}, {4000, 1}}));
    }

    table.Bet(5);
    table.DrawTwo("4s 4h 4c 7d 8d", {"4d Kc", "9s Ts", "9s Ts"});
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(PokerTable::Manager::GetGameSpecificWinnings(), 0);
    EXPECT_EQ(BonusManager::instance->GetTotalPicks(), 0) << "nor are there any for a later bonus";
}

TEST(Tolvane, WhoLeavesIsPaidThePicksThatAreLeft) {
    for (const bool hasPicked : {false, true}) {
        FourOfAKindTable table("Tolvane_3H");
        table.DrawTwo("4s 4h 4c 7d 8d", {"4d Kc", "9s Ts", "9s Ts"});
        const auto places = PaytableConfig::instance->Object().Parent()->GetAll<CardBackCredits>();
        table.Await(GameStateType::CollectWinnings);
        if (hasPicked) {
            table.AwaitShown("PickCardSprite");
            places[0]->back->OnClick.Raise();
        }
        const int paid = table.Leave();
        EXPECT_EQ(paid, 155 + places[0]->GetCredits() + places[1]->GetCredits());
        EXPECT_GE(paid, 155 + 2 * 200);
    }
}

TEST(Tolvane, ABonusWithoutPicksEndsAtOnce) {
    FourOfAKindTable table("Tolvane_3H");
    table.DrawTwo("4s 4h 4c 7d 8d", {"4d Kc", "9s Ts", "9s Ts"});
    table.Await(GameStateType::CollectWinnings);
    BonusManager::instance->ResetTotalPicks();
    table.driver.Wait(5);
    EXPECT_EQ(PokerTable::Manager::GetState(), GameStateType::WaitingForDeal);
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 155);
}

}  // namespace
}  // namespace casino::poker
