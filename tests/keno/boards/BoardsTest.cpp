// Keno on several boards, on the real tables: what the games' scripts do not reach.
#include <gtest/gtest.h>

#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/devices/DeviceNetwork.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoBoard.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoMainBoard.h"
#include "keno/boards/ambrevo/round/AmbrevoKenoGame.h"
#include "keno/boards/board/OBSorrelinKenoBoard.h"
#include "keno/boards/board/OBSorrelinKenoSlaveBoard.h"
#include "keno/boards/faldorn/FaldornBoardFace.h"
#include "keno/boards/round/OBSorrelinKenoBettingSystem.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoPickScreen.h"
#include "keno/features/FreeGames.h"
#include "support/CasinoApp.h"
#include "webclient/Persistence.h"
#include "webclient/network/NetworkKickout.h"

using namespace casino::keno;
using casino::Instance;
using engine::Is;

namespace {

KenoGameStateManager& TheManager() { return *KenoGameStateManager::instance; }
BoardFace& Face(int index) { return Instance<OBSorrelinKenoBoard>()->GetFace(index); }

void PickFirst(engine::Driver& driver, int count) {
    for (int number = 1; number <= count; ++number) driver.Tap("Spot" + std::to_string(number));
}

// Every draw of the next round has the numbers 1 to `hits`, and otherwise only the highest.
void ForceHits(int hits, bool endsOnHit = false) {
    std::vector<int> numbers;
    for (int place = 1; place <= 20; ++place) numbers.push_back(place <= hits ? place : 60 + place);
    if (endsOnHit) std::ranges::reverse(numbers);
    KenoPickScreen::Open();
    for (const int number : numbers) KenoPickScreen::instance->OnPick(number);
}

// In long frames, which keep many boards and free games cheap.
void RunUntil(engine::Driver& driver, const std::function<bool()>& isSo, double frame = 0.25) {
    for (int frames = 0; !isSo(); ++frames) {
        ASSERT_LT(frames, 10'000) << "the round hangs";
        driver.Frame(frame);
    }
}
void RunToRest(engine::Driver& driver, double frame = 0.25) {
    RunUntil(
        driver, [] { return TheManager().CanChangeGameMode(); }, frame);
}

class Boards : public testing::Test {
protected:
    void Open(const std::string& scene, int picks) {
        driver.Open(scene);
        driver.Tap("BetMax");
        PickFirst(driver, picks);
    }
    void Play(int hits) {
        ForceHits(hits);
        driver.Tap("Start");
        RunToRest(driver);
    }

    engine::Engine engine{{.content = BuildPath("content")}};
    engine::Driver driver;
};

TEST_F(Boards, BetOneFillsTheBoardsThenRaisesThemAndBeginsAnew) {
    driver.Open("OBClassic_3");
    PickFirst(driver, 2);
    const auto& bets = *Instance<OBSorrelinKenoBettingSystem>();
    const std::vector<std::vector<int>> steps{{1, 1, 0}, {1, 1, 1}, {2, 2, 2}, {3, 3, 3},
                                              {4, 4, 4}, {5, 5, 5}, {1, 0, 0}};
    for (const std::vector<int>& step : steps) {
        driver.Tap("BetOne");
        for (int board = 0; board < 3; ++board) {
            const int bet = step[static_cast<size_t>(board)];
            EXPECT_EQ(bets.GetBetAtIndex(board), bet);
            EXPECT_EQ(Face(board).GetValue(2).IsPicked(), bet > 0)
                << "only boards with a bet mirror the picks";
        }
    }
    EXPECT_EQ(bets.GetBetAtIndex(3), 0);
}

TEST_F(Boards, ThePromptAnswersTheGreyStartAndATouchOnOneSpotMoreThanThereMayBe) {
    driver.Open("OBClassic_3");
    driver.Wait(0.5);  // until the tap guard over START is gone
    driver.TapAt(driver.Find("Start").ScreenArea().Centre());
    driver.Expect("Nag", "MARK YOUR SPOTS");
    PickFirst(driver, 11);
    EXPECT_EQ(KenoBoard::instance->NumPicked(), 10);
    driver.Expect("Nag", "CHANGE YOUR SPOTS");
}

TEST_F(Boards, OnlyBoardsWithABetAreDrawnEachFromItsOwnBag) {
    driver.Open("OBClassic_5");
    driver.Tap("BetOne");
    PickFirst(driver, 2);
    Play(2);  // forced numbers come on every board, but in this round only
    driver.Tap("Start");
    RunToRest(driver);
    const auto drawnOn = [](int board) {
        std::set<int> numbers;
        for (const auto& spot : Face(board).GetValues())
            if (spot->IsHit()) numbers.insert(spot->number);
        return numbers;
    };
    EXPECT_EQ(drawnOn(0).size(), 20u);
    EXPECT_EQ(drawnOn(1).size(), 20u);
    EXPECT_NE(drawnOn(0), drawnOn(1));
    EXPECT_TRUE(drawnOn(2).empty());
    driver.Expect("TotalBet/Number", "2");

    driver.Tap("Spot3");
    EXPECT_TRUE(drawnOn(1).empty()) << "the first touch clears the round";
}

TEST_F(Boards, TheLastWinIsKeptOverRoundsThatLose) {
    Open("OBClassic_3", 2);
    Play(2);
    Play(1);
    EXPECT_EQ(engine::ThePreferences().GetInt("OBQClassic_LastPaid"), 3 * 5 * 15);
    EXPECT_EQ(engine::ThePreferences().GetInt("OBQClassic_Credits"), 10'000 - 30 + 225);
}

TEST_F(Boards, ThePromptForgetsAWinThatHasLeftTheTable) {
    Open("OBClassic_3", 2);
    Play(2);
    driver.Expect("Nag", "YOU WIN!");
    driver.Tap("Spot3");
    driver.Expect("Nag", "CHANGE YOUR SPOTS");
}

TEST_F(Boards, SkipHoldsForTheRestOfItsRoundOnly) {
    Open("OBClassic_3", 2);
    const auto secondsOfRound = [this](bool skips) {
        ForceHits(2);
        driver.Tap("Start");
        driver.TapAt(driver.Find("Start").ScreenArea().Centre());  // a double tap does not skip
        const double start = engine::TheWorld().Now();
        if (skips) driver.Tap("Skip");
        RunToRest(driver, engine::Driver::frameLength);
        return engine::TheWorld().Now() - start;
    };
    EXPECT_NEAR(secondsOfRound(true), 3 * 0.6 + 2 * 0.1, 0.15) << "the count of the win is skipped too";
    EXPECT_GT(secondsOfRound(false), 3 * 20 * KenoGameStateManager::GetGameSpeed());
    driver.Expect("Credits/Number", "10,420");
}

TEST_F(Boards, ATapOnSkipThatComesTooLateStartsNoRound) {
    Open("OBClassic_3", 2);
    ForceHits(0);
    driver.Tap("Start");
    driver.Until("Skip", Is::Alive);
    const engine::SceneObject& skip = driver.Find("Skip");
    const engine::Vec2 place = skip.ToWorld().Apply(skip.Size() / 2);
    driver.Until([] { return KenoGameStateManager::IsPicking(); });
    driver.TapAt(place);
    EXPECT_TRUE(KenoGameStateManager::IsPicking());
}

TEST_F(Boards, ARunningQuickPickTakesNoTouch) {
    Open("OBClassic_3", 10);
    Play(1);
    const auto& board = *KenoBoard::instance;
    driver.Tap("QuickPick");
    driver.Tap("BetOne");  // the round's first, which opens the board
    driver.Until([&] { return board.NumPicked() == 9; });
    board.GetRandomUnpickedValue().Object().Need<engine::Button>().Click();
    driver.Until([&] { return !board.IsQuickPicking(); });
    EXPECT_EQ(board.NumPicked(), 10);
    driver.Expect("Start", Is::Alive);
}

TEST_F(Boards, PaysFillTheirSlotsFromTheHighestDown) {
    const std::pair<const char*, std::vector<std::string>> tables[] = {
        {"OBClassic_5", {"10", "9", "8", "", "", "7", "6", "5"}},
        {"OBFaldorn_3", {"10", "9", "8", "7", "", "6", "5", "4"}},
        {"OBHalvessa_10", {"10", "9", "8", "7", "6", "5", "4"}}};
    for (const auto& [scene, slots] : tables) {
        Open(scene, 10);
        for (int slot = 0; const std::string& hits : slots)
            EXPECT_EQ(driver.Get<engine::Label>("PayList/PayHits" + std::to_string(++slot)).Text(), hits)
                << scene;
    }
}

TEST_F(Boards, OnlyBoardsThatWonAreListedAsWinners) {
    engine::TheRandom().Seed(1);
    Open("OBClassic_10", 5);
    for (const int hit : {1, 2}) KenoPickScreen::instance->OnPick(hit);  // boards without a third hit lose
    driver.Tap("Start");
    RunToRest(driver);
    int winners = 0;
    for (int board = 0; board < 10; ++board) {
        if (!Face(board).HasWin()) continue;
        const std::string row = fmt::format("WinnerRow{}/", ++winners);
        driver.Expect(row + "BoardNumber", std::to_string(board + 1));
        driver.Expect(row + "Winnings", engine::Grouped(Face(board).myWinnings()));
    }
    ASSERT_TRUE(winners > 0 && winners < 10) << winners;
    driver.Expect(fmt::format("WinnerRow{}", winners + 1), Is::Gone);
}

TEST_F(Boards, ATouchedBoardStepsBackByItself) {
    Open("OBClassic_5", 2);
    driver.Tap("SlaveBoard3");
    driver.Expect("Board/Shade", Is::Shown);
    driver.Wait(2);
    driver.Get<engine::Button>("SlaveBoard3").Click();
    driver.Expect("SlaveBoard3/Outline", Is::Shown);
    driver.Wait(0.6);
    driver.Expect("SlaveBoard3/Outline", Is::Gone);
    driver.Expect("Board/Shade", Is::Gone);

    driver.Tap("SlaveBoard3");
    driver.Tap("FocusButton");
    driver.Expect("SlaveBoard3/Outline", Is::Gone);
    driver.Expect("SlaveBoard3/Shade", Is::Shown);
    driver.Expect("Board/Shade", Is::Gone);
    driver.Wait(2.6);
    driver.Expect("SlaveBoard3/Shade", Is::Gone);
}

TEST_F(Boards, SkipChangesNoResultWheneverItIsPressed) {
    for (const char* scene : {"OBFaldorn_3", "OBHalvessa_3"}) {
        Open(scene, 4);
        // With SKIP pressed after that many frames; empty when it was too late for that.
        const auto winOfRound = [this](int frames) -> std::optional<int> {
            engine::TheRandom().Seed(1);
            KenoGame::instance->FillDrawBag();
            const int before = TheManager().GetCredits();
            for (const int hit : {1, 2, 3}) KenoPickScreen::instance->OnPick(hit);
            driver.Get<engine::Button>("Start").Click();
            for (int frame = 0; frame < frames; ++frame) driver.Frame(0.25);
            auto& skip = driver.Get<engine::Button>("Skip");
            const bool isInTime = skip.Object().IsActive();
            if (isInTime) skip.Click();
            RunToRest(driver);
            return isInTime ? std::optional(TheManager().GetCredits() - before + 15) : std::nullopt;
        };
        const int first = winOfRound(0).value();
        EXPECT_GT(first, 0);
        int frames = 1;
        for (; const auto win = winOfRound(frames); ++frames) EXPECT_EQ(win, first) << scene << ' ' << frames;
        EXPECT_GT(frames, 20);
    }
}

TEST_F(Boards, EggsMultiplyTheWinOfTheirOwnBoardOnly) {
    Open("OBFaldorn_10", 2);
    std::set<int> multipliers;
    for (int round = 0; round < 6; ++round) {
        const int before = TheManager().GetCredits() - 50;
        Play(2);
        int expected = 0;
        for (int board = 0; board < 10; ++board) {
            int eggs = 0, hatched = 0;
            for (const auto& spot : Face(board).GetValues()) {
                if (!spot->Object().Find("Egg", false)) continue;
                EXPECT_FALSE(spot->IsPicked());
                ++eggs;
                hatched += spot->IsHit();
            }
            EXPECT_EQ(eggs, 3);
            const int multiplier = hatched == 3 ? 8 : hatched == 2 ? 4 : 1;
            multipliers.insert(multiplier);
            driver.Expect(fmt::format("WinnerRow{}/Hatchling", board + 1),
                          multiplier > 1 ? Is::Shown : Is::Gone);
            expected += 5 * 11 * multiplier;
        }
        EXPECT_EQ(TheManager().GetCredits() - before, expected);
    }
    EXPECT_GT(multipliers.size(), 1u);
}

TEST_F(Boards, TheScarabOnAPickEarnsNothingWithoutAWin) {
    Open("OBHalvessa_3", 4);
    ForceHits(1, true);
    driver.Tap("Start");
    RunToRest(driver);
    driver.Expect("Spot1/Scarab", Is::Shown);
    EXPECT_FALSE(FreeGames::instance->HasBegun());
}

class BookedBoards : public testing::Test {
protected:
    BookedBoards() {
        app.AwaitLobby();
        app.SignIn(CasinoApp::gold);
    }

    void StartRound(const std::string& scene, int hits, bool endsOnHit) {
        app.Enter(scene);
        app.driver.Tap("BetMax");
        PickFirst(app.driver, 4);
        ForceHits(hits, endsOnHit);
        app.driver.Tap("Start");
    }
    void ExpectOnePost(int bet, int win) {
        app.driver.Wait(1);
        const auto book = app.service.Rounds(CasinoApp::gold.nickname);
        ASSERT_EQ(book.size(), 1u);
        EXPECT_EQ(book[0]["bet"], bet);
        EXPECT_EQ(book[0]["win"], win);
    }
    void Leave() {
        app.GoHome();
        app.AwaitLobby();
    }

    CasinoApp app;
};

TEST_F(BookedBoards, TenBoardsAnd120FreeGamesAreOneBetAndOnePost) {
    StartRound("OBHalvessa_10", 2, true);
    RunToRest(app.driver, 2);
    EXPECT_EQ(FreeGames::instance->RoundsCompleted(), 120);
    constexpr int win = 10 * 5 + 120 * 10;
    EXPECT_EQ(TheManager().GetCredits(), 10'000 - 50 + win) << "the mode cannot change before all is paid";
    EXPECT_EQ(engine::ThePreferences().GetInt("OBQHalvessa_LastPaid"), win);
    ExpectOnePost(50, win);
}

TEST_F(BookedBoards, WhoLeavesIsPaidForAllBoards) {
    StartRound("OBClassic_5", 2, false);
    RunUntil(app.driver, [] { return Face(2).NumHits() == 2; });
    Leave();
    ExpectOnePost(25, 5 * 10);
}

TEST_F(BookedBoards, WhoLeavesIsPaidForAllFreeGames) {
    StartRound("OBHalvessa_3", 2, true);
    RunUntil(app.driver, [] { return FreeGames::instance->BonusWinnings() == 20; });
    Leave();
    ExpectOnePost(15, 3 * 5 + 36 * 10);
}

TEST_F(BookedBoards, TheMenuShowsALastWinOnlyToItsWinner) {
    StartRound("OBClassic_5", 2, false);
    Leave();
    app.Enter("OBClassic_ROOT");
    app.driver.Expect("LastWin/Number", "50");
    app.GoHome();
    app.SignIn(CasinoApp::basic);
    app.driver.Wait(1);
    app.Enter("OBClassic_ROOT");
    app.driver.Expect("LastWin/Number", "0");
}

TEST_F(BookedBoards, TheMenuSeesOutWhoeverMayNotPlayWithoutANetwork) {
    app.SignIn(CasinoApp::silver);
    app.driver.Wait(1);
    app.Enter("OBClassic_ROOT");
    engine::TheNetwork().isPluggedIn = false;
    app.driver.Until("Alert/Status", casino::NetworkKickout::message);
    app.driver.Tap("ConfirmButton");
    app.AwaitLobby();
}

TEST_F(BookedBoards, AWinThatIsPhotographedHasItsPlaqueAtAnyStake) {
    StartRound("OBClassic_5", 2, false);
    casino::Persistence::Session().screenTotal = 50;
    RunUntil(app.driver, [] { return KenoGame::instance->GetWinnings() == 50; });
    app.driver.Until("'BIG WIN'", engine::Is::Shown);
}

TEST_F(BookedBoards, TheTablesOfAFamilyAndItsMenuShareTheBalance) {
    app.service.Change(CasinoApp::gold.nickname, {{"balance", 4321}});
    app.Enter("OBFaldorn_ROOT");
    app.driver.Expect("MenuCredits/Number", "4,321");
    for (const char* table : {"Play3", "Play5"}) {
        app.driver.Tap(table);
        app.driver.Wait(1);
        app.AwaitLoader();
        app.driver.Until("Credits/Number", "4,321");
        app.driver.Tap("PlayBar/MenuButton");
        app.driver.Expect("MenuCredits/Number", "4,321");
    }
    app.driver.Tap("LobbyButton");
    app.AwaitLobby();
    app.service.DropReplies({.path = "session/", .next = 1});  // the menu asks again
    app.Enter("OBFaldorn_ROOT");
    app.driver.Until("MenuCredits/Number", "4,321");

    app.GoHome();
    app.SignIn(CasinoApp::basic);
    app.driver.Wait(1);
    app.Enter("OBFaldorn_ROOT");
    app.driver.Expect("MenuCredits/Number", "10,000");
}

TEST_F(BookedBoards, AllFamiliesPlayWithoutTheServiceOnCreditsThatAreNeverBooked) {
    const std::string families[] = {"OBClassic", "OBFaldorn", "OBHalvessa"};
    for (const std::string& family : families) {
        app.Load(CasinoApp::GameOf(family + "_ROOT"));
        Leave();
    }
    app.SwitchOff();
    app.service.Stop();
    app.SwitchOn();
    for (const std::string& family : families) {
        app.Enter(family + "_ROOT");
        app.driver.Tap("Play3");
        app.driver.Until("Alert/Status", "You are playing offline.");
        app.driver.Tap("ConfirmButton");
        app.driver.Until("BetMax", Is::Alive);
        app.driver.Tap("BetMax");
        PickFirst(app.driver, 4);
        ForceHits(3);
        app.driver.Tap("Start");
        RunToRest(app.driver);
        EXPECT_GE(TheManager().GetCredits(), 10'000 - 15 + 3 * 25) << family;
        Leave();
    }
    app.service.Start();
    app.driver.Wait(30);
    EXPECT_TRUE(app.service.Rounds(CasinoApp::gold.nickname).empty());
}

using Ambrevo = Boards;

TEST_F(Ambrevo, MultipliersFallIntoTheirBands) {
    const std::pair<int, int> bands[] = {{0, 1},    {500, 1},  {501, 2},  {850, 2},  {851, 3},
                                         {1050, 3}, {1051, 4}, {1200, 4}, {1201, 5}, {1229, 5}};
    for (const auto& [drawn, multiplier] : bands)
        EXPECT_EQ(AmbrevoKenoZP::MultiplierFor(drawn), multiplier) << drawn;
}

// In frames of 3 s more balls are due than there are to fly.
TEST_F(Ambrevo, EveryBallLandsAndEachBoardPaysHalfItsBetTimesItsMultiplier) {
    driver.Open("AmbrevoKeno");
    driver.Tap("BetMax");
    driver.Tap("QuickPick");
    const KenoPaytable& pays = TheManager().GetPaytable();
    for (const double frame : {0.05, 3.0, 3.0, 3.0}) {
        const int before = TheManager().GetCredits() - 80;
        driver.Tap("Start");
        RunToRest(driver, frame);
        int expected = 0;
        for (const auto& board : AmbrevoKenoMainBoard::GetBoards()) {
            const int index = board->BoardIndex(),
                      multiplier = AmbrevoKenoZP::instance->GetFinalMultiplierForBoard(index);
            EXPECT_EQ(AmbrevoKenoZP::instance->GetCurrentMultiplierForBoard(index), multiplier);
            int hits = 0;
            for (const int number : Instance<AmbrevoKenoGame>()->GetDrawValues(index)) {
                EXPECT_TRUE(board->GetValue(number).IsHit());
                hits += board->GetValue(number).IsPicked();
            }
            expected += 5 * pays.GetWin(10, hits) * multiplier;
            const int next = std::max(hits, 3) + 1;
            EXPECT_EQ(driver.Text(fmt::format("Board{}/NextPays", index + 1)),
                      engine::Grouped(5 * pays.GetWin(10, next)))
                << "at rest, the next round begins without a multiplier";
        }
        EXPECT_EQ(TheManager().GetCredits() - before, expected);
    }
    EXPECT_EQ(engine::ThePreferences().GetInt("NULL_Credits"), TheManager().GetCredits());
}

TEST_F(Ambrevo, ABoardTakesTwoToTenSpotsAndLooksNoFurtherThanItsLastPay) {
    driver.Open("AmbrevoKeno");
    AmbrevoKenoBoard& board = *AmbrevoKenoMainBoard::GetBoards()[5];
    driver.Tap("Board6/ExpandButton");
    driver.Tap("Board6/ClearButton");
    for (int number = 1; number <= 11; ++number) {
        driver.Expect("Start", number > 2 ? Is::Alive : Is::Dead);
        driver.Tap("Board6/Spot" + std::to_string(number));
    }
    EXPECT_EQ(board.NumPicked(), 10);

    for (int number = 1; number <= 9; ++number) board.DrawValue(number);
    driver.Expect("Board6/CurrentPays", "2,000");
    driver.Expect("Board6/NextPays", "7,000");
    board.DrawValue(10);
    driver.Expect("Board6/NextLine", Is::Gone);
}

}  // namespace
