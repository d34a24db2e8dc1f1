// Raskel and the three games that are built on its reels.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/store/Preferences.h"
#include "engine/ui/Picture.h"
#include "foundation/Instance.h"
#include "foundation/catalogue/PlayMode.h"
#include "poker/features/reels/SpinDealingSystem.h"
#include "poker/features/reels/SpinHandInterfaceBehaviour.h"
#include "poker/framework/PokerTable.h"
#include "poker/games/reels/quelder/QuelderMultiplierManager.h"
#include "poker/games/reels/quelder/QuelderRules.h"

namespace casino::poker {
namespace {

using testing::Each;
using testing::ElementsAre;

class ReelTable : public PokerTable {
public:
    explicit ReelTable(std::string name) : PokerTable(Scene{std::move(name)}) {}

    static SpinDealingSystem& Dealer() { return *Instance<SpinDealingSystem>(); }
    static int Paid() { return Manager::Ledger().Credited(); }

    static void BetOn(int grids, int lines, int coins) {
        poker::Bet bet = BettingSystem::instance->Ladder().ZeroBet();
        std::fill_n(bet.hands.begin(), grids, HandBet{.coins = coins});
        bet.lines = lines;
        BettingSystem::instance->SetBet(bet);
    }

    // The cards of all grids, which must be those of their hands.
    static std::vector<int> CheckedReels() {
        std::vector<int> shown;
        for (int grid = 0; grid < BettingSystem::instance->GetHandsBet(); ++grid)
            for (int column = 0; column < cardsInHand; ++column) {
                const auto codeIn = [&](int row) { return HandAt(3 * grid + row).GetCodes()[column]; };
                const auto& cards = Dealer().GetReels(grid).GetReel(column).GetCards();
                EXPECT_THAT(cards, ElementsAre(codeIn(1), codeIn(0), codeIn(2)))
                    << "grid " << grid << ", column " << column;
                shown.insert(shown.end(), cards.begin(), cards.end());
            }
        return shown;
    }
};

class ReelGames : public testing::TestWithParam<const char*> {};

TEST_P(ReelGames, ASecondTapOnStopLeavesTheDealtHandAlone) {
    ReelTable table(GetParam());
    PokerTable::PressDeal();
    table.driver.Wait(0.4);  // until the tap guard that came with DEAL is gone
    table.driver.DoubleTap("PlayBar/Skip");
    EXPECT_EQ(PokerTable::Manager::GetState(), GameStateType::WaitingForDraw);
}

TEST_P(ReelGames, StopOnThePaidCardsInFullTurnsWithStopAndInTurbo) {
    constexpr double neverStopped = 10;
    const auto play = [&](double stopAfter, bool isTurbo) {
        ReelTable table(GetParam());
        if (isTurbo) table.driver.Tap("Speed");
        table.BetFully();
        const auto turn = [&] {
            EXPECT_EQ(table.Dealer().CountSpinning() == 0, isTurbo);
            for (double time = 0; table.Dealer().CountSpinning() > 0; time += 0.1) {
                EXPECT_EQ(table.Dealer().GetGameWinnings(), 0) << "before the last reel has stopped";
                if (time > stopAfter) {
                    engine::Driver::Get<engine::Button>("Skip").Click();
                    EXPECT_EQ(table.Dealer().CountSpinning(), 0);
                }
                table.driver.Frame(0.1);
            }
        };
        engine::TheRandom().Seed(5);
        std::vector<int> outcome;
        for (const char* forced : {"Js Jh", "", "2c 2d 2h"}) {
            table.PressDeal(forced);
            turn();
            table.Await(GameStateType::WaitingForDraw);
            for (int column = 0; column < cardsInHand; ++column)
                EXPECT_THAT(table.Dealer().GetReels(0).GetReel(column).GetCards(),
                            Each(table.HandAt(0).GetCodes()[column]));
            table.Hold({0, 1, 3, 3});  // the second touch lets the card go
            table.PressDraw();
            turn();
            table.Await(GameStateType::WaitingForDeal);
            std::ranges::copy(table.CheckedReels(), std::back_inserter(outcome));
            outcome.push_back(table.Paid());
        }
        return outcome;
    };
    const std::vector<int> inFull = play(neverStopped, false);
    EXPECT_EQ(play(0.15, false), inFull);
    EXPECT_EQ(play(2.5, false), inFull);
    EXPECT_EQ(play(neverStopped, true), inFull);
}

TEST_P(ReelGames, FiveHeldCardsTurnNoReelAndPayEveryBetLine) {
    ReelTable table(GetParam());
    table.BetOn(1, 7, 2);
    table.Deal("Js Jh 4c 8d 9h");
    table.Hold({0, 1, 2, 3, 4});
    table.PressDraw();
    EXPECT_EQ(table.Dealer().CountSpinning(), 0);
    table.Await(GameStateType::WaitingForDeal);
    table.CheckedReels();
    EXPECT_EQ(table.Paid(), 7 * 2);
}

INSTANTIATE_TEST_SUITE_P(, ReelGames, testing::Values("Raskel_1H", "Quorrin_1H", "Oskarel_3H", "Quelder_1H"),
                         [](const auto& scene) { return std::string(scene.param); });

TEST(Raskel, ShowsItsWinningLinesInTurnUntilTheBetChanges) {
    ReelTable table("Raskel_1H");
    table.BetOn(1, 5, 2);
    table.Deal("Js Jh 4c 8d 9h");
    table.Stack(0, "Qs 3h 5c 7d 9c  2d 4d Qd 6d Td  Ks 6c 3s Kh 3c");
    table.Draw();
    EXPECT_EQ(engine::Driver::Text("GamePays"), "Game Pays 16");
    for (const char* message : {"Flush PAYS 12", "2 Pair PAYS 4", "Flush PAYS 12"})
        table.driver.Until("WinMessage", message);
    for (const char* text : {"GAME OVER", "PLAY 9 LINES", "BET 45 CREDITS"})
        table.driver.Until("Attract", text);
    EXPECT_TRUE(table.IsShown("WinMessage"));
    table.driver.Tap("BetOne");
    table.driver.Wait(3);
    EXPECT_FALSE(table.IsShown("WinMessage"));
    EXPECT_FALSE(table.IsShown("PayBox"));
}

TEST(Raskel, TurboIsKeptForAllReelGamesAndStopsReelsThatTurn) {
    ReelTable table("Raskel_1H");
    table.PressDeal();
    table.driver.Tap("Speed");
    EXPECT_EQ(table.Dealer().CountSpinning(), 0);
    EXPECT_EQ(engine::ThePreferences().GetInt("SpinTurboState"), 1);
    table.driver.Open("Quorrin_1H");
    table.driver.Wait(0.5);
    EXPECT_TRUE(PokerTable::Manager::IsTurboSpeed());
}

TEST(Quorrin, PaysItsTwentiethLine) {
    ReelTable table("Quorrin_1H");
    table.BetFully();
    table.Deal("Js Jh 4c 8d 9h");
    table.Stack(0, "3c 5s 7c Ad 2s  2d 4d Qd 6c Ts  Ks 6h 3s 8h 9d");
    table.Draw();
    EXPECT_EQ(table.HandAt(0).GetResult(19), HandResultType::Flush);
    EXPECT_EQ(table.HandAt(0).GetWinnings(19), 30);
}

TEST(Oskarel, ADealtRoyalOnTwoGridsIsPaidOnceAndAtOnce) {
    ReelTable table("Oskarel_3H");
    table.BetOn(2, 9, 5);
    const int before = PokerTable::Manager::GetCash();
    table.PressDeal("Ts Js Qs Ks As");
    table.driver.Until([&] { return table.Dealer().GetGameWinnings() > 0; }, "the royal flush");
    EXPECT_EQ(table.Paid(), 72'000);
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(PokerTable::Manager::GetCash(), before - 90 + 72'000);
    EXPECT_EQ(engine::Driver::Text("Stack/RoyalFlush/Count"), "18");
    EXPECT_EQ(engine::Driver::Get<engine::Picture>("Blackout2").style.fill, 0);
    EXPECT_EQ(engine::Driver::Get<engine::Picture>("Blackout3").style.fill, 1) << "nobody bets on it";
    table.CheckedReels();
}

TEST(Oskarel, CountsLinesOfOneResultInOneBoxBeforeItCollects) {
    ReelTable table("Oskarel_3H");
    table.BetOn(3, 1, 4);
    table.Deal("Js Jh 4c 4d 9h");
    table.Hold({0, 1, 2, 3, 4});
    table.PressDraw();
    table.driver.Wait(0.6);
    EXPECT_EQ(engine::Driver::Text("Stack/TwoPair/Count"), "2");
    EXPECT_EQ(PokerTable::Manager::GetPendingStateType(), GameStateType::CollectWinnings);
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(engine::Driver::Text("Stack/TwoPair/Count"), "3");
    EXPECT_EQ(engine::Driver::Text("Stack/TwoPair/Pay"), "8");
    table.Deal();
    EXPECT_EQ(engine::Driver::Find("Stack").Find("TwoPair"), nullptr);
}

class Quelder : public testing::Test {
protected:
    static const std::vector<int>& Waiting() { return QuelderMultiplierManager::instance->GetWaiting(); }

    ReelTable table{"Quelder_1H"};
};

TEST_F(Quelder, ALineEarnsAMultiplierForItsNextGameWithTheBonus) {
    table.BetFully();
    table.PlayPat("Js Jh 4c 4d 9h");
    EXPECT_EQ(table.Paid(), 9 * 10);
    EXPECT_THAT(Waiting(), Each(3));

    table.BetOn(1, 9, 5);
    table.PlayPat("Js Jh Jc 4d 4h");
    EXPECT_EQ(table.Paid(), 9 * table.HandAt(0).PayFor(HandResultType::FullHouse));
    EXPECT_THAT(Waiting(), Each(3)) << "neither used nor lost";

    table.BetFully();
    table.PlayPat("Js Jh Jc 4d 9h");
    EXPECT_EQ(table.Paid(), 9 * 45);
    table.AwaitShown("PayBox");
    EXPECT_EQ(engine::Driver::Text("WinMessage"), "3 of a Kind PAYS 15 X 3 = 45");
    EXPECT_TRUE(table.IsShown("Left9/Flames")) << "the last line comes first";
    EXPECT_FALSE(table.IsShown("Left1/Flames"));

    table.PlayPat("2s 5h Jc 4d 9h");
    EXPECT_THAT(Waiting(), Each(1));
}

TEST_F(Quelder, WaitingMultipliersAreStoredAlsoForWhoLeavesButNeverFromTraining) {
    table.BetFully();
    table.Deal("Js Jh Jc 4d 4h");
    table.Hold({0, 1, 2, 3, 4});
    table.Leave();
    table.Open();
    EXPECT_THAT(Waiting(), Each(12));

    table.SetMode(GameMode::Training);
    EXPECT_THAT(Waiting(), Each(1));
    table.BetFully();
    table.PlayPat("Js Jh 4c 4d 9h");
    EXPECT_EQ(table.Paid(), 9 * 10);
    table.SetMode(GameMode::Tracking);
    EXPECT_THAT(Waiting(), Each(12));
    table.SetMode(GameMode::Training);
    EXPECT_THAT(Waiting(), Each(1)) << "practice starts afresh";
}

TEST_F(Quelder, ADealtRoyalIsMultipliedAndFliesInAsABigWin) {
    table.BetFully();
    table.Deal("Js Jh 4c 4d 9h");
    table.Hold({0, 1, 2, 3, 4});
    table.PressDraw();
    table.Await(GameStateType::CollectWinnings);
    EXPECT_FALSE(table.IsShown("Flyer"));
    table.Await(GameStateType::WaitingForDeal);
    table.PressDeal("Ts Js Qs Ks As");
    table.AwaitShown("Flyer");
    table.driver.Wait(1.2);
    EXPECT_FALSE(table.IsShown("WinShow/BigWin"));
    EXPECT_EQ(table.Paid(), 9 * 4000 * 3);
    EXPECT_THAT(Waiting(), Each(2));
}

TEST_F(Quelder, WhereDeucesAreWildANaturalRoyalEarnsAMultiplierOnlyIfItWasDrawn) {
    table.Choose(GameType::Deuces);
    table.BetFully();
    table.PressDeal("Ts Js Qs Ks As");
    table.Await(GameStateType::CollectWinnings);
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_THAT(Waiting(), Each(1));

    table.Deal("Ts Js Qs Ks 3h");
    table.Hold({0, 1, 2, 3});
    table.Stack(0, "As");
    table.Draw();
    EXPECT_EQ(table.HandAt(0).GetResult(), HandResultType::RoyalFlush_NoWild);
    EXPECT_GT(Waiting().front(), 1);
}

TEST_F(Quelder, BetButtonsReachTheBonusOnlyOnAllLines) {
    BettingSystem& bets = *BettingSystem::instance;
    const auto totalAfter = [&](BetButton button) {
        bets.Press(button);
        return bets.GetTotalBet();
    };
    table.BetOn(1, 8, 5);
    EXPECT_EQ(totalAfter(BetButton::BetOne), 8);
    table.BetOn(1, 8, 5);
    EXPECT_EQ(totalAfter(BetButton::SelectLines), 45);
    EXPECT_EQ(totalAfter(BetButton::BetOne), 90);
    EXPECT_EQ(totalAfter(BetButton::BetOne), 9);
    table.BetFully();
    EXPECT_EQ(totalAfter(BetButton::SelectLines), 1);

    table.BetOn(1, 4, 3);
    table.PlayPat("2s 5h Jc 4d 9h");
    EXPECT_EQ(totalAfter(BetButton::SelectLines), 1) << "the first press of a round";
}

TEST_F(Quelder, ACardTakesNoTapWhileItsDoorsMove) {
    table.Deal("Js Jh 4c 4d 9h");
    table.driver.Tap("Hand0/Card1");
    table.driver.Tap("Hand0/Card1");
    EXPECT_EQ(table.HandAt(0).CountHeld(), 1);
    table.driver.Wait(0.7);
    table.driver.Tap("Hand0/Card1");
    EXPECT_EQ(table.HandAt(0).CountHeld(), 0);
}

TEST(QuelderRules, ARoyalFlushServesTheLinesBeforeItAndBigWinsHaveTwoLimits) {
    using enum HandResultType;
    EXPECT_THAT(EarnedByLines(GameFamily::F0SF0, std::array{FullHouse, Nothing, RoyalFlush, Nothing, Flush}),
                ElementsAre(12, 2, 2, 1, 11));
    EXPECT_TRUE(IsQuelderBigWin(900, 100));
    EXPECT_FALSE(IsQuelderBigWin(899, 249));
    EXPECT_TRUE(IsQuelderBigWin(250, 250));
}

}  // namespace
}  // namespace casino::poker
