// Keno on several cards, on the real tables: bets, picks, and the features that the games' scripts do
// not reach.
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/play/Driver.h"
#include "engine/store/Preferences.h"
#include "foundation/catalogue/PlayMode.h"
#include "keno/cards/faldorn/KorvelleFaldornKenoCard.h"
#include "keno/cards/psl/PSLKenoDrawAnimation.h"
#include "keno/cards/round/KorvelleKenoBettingSystem.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/cards/zp/ZPKenoCardManager.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/core/KenoPickScreen.h"
#include "keno/features/FreeGames.h"
#include "support/Paths.h"
#include "webclient/CreditsInPlay.h"

using namespace casino;
using namespace casino::keno;
using engine::Is;
using Numbers = std::vector<int>;

namespace {

class Cards : public testing::Test {
protected:
    static KorvelleKenoCard& Card(int number) {
        return KorvelleKenoCardManager::instance->GetCard(number - 1);
    }
    static KenoGameStateManager& Manager() { return *KenoGameStateManager::instance; }
    static Numbers Bets() { return {Card(1).GetBet(), Card(2).GetBet(), Card(3).GetBet(), Card(4).GetBet()}; }

    void Tap(const std::string& name, int times = 1) {
        while (times-- > 0) driver.Tap(name);
    }
    void Pick(int card, const Numbers& numbers) {
        Tap("Card" + std::to_string(card));
        for (const int number : numbers) Tap("Spot" + std::to_string(number));
    }
    // The next draw has these numbers, the first of them as its last ball, and otherwise only the highest.
    static void Force(Numbers numbers) {
        for (int number = 80; numbers.size() < 20; --number)
            if (std::ranges::find(numbers, number) == numbers.end()) numbers.push_back(number);
        KenoPickScreen::Open();
        for (const int number : numbers) KenoPickScreen::instance->OnPick(number);
    }
    void AwaitRest() {
        driver.Until([] { return Manager().CanChangeGameMode(); });
    }
    // Returns the win.
    int Play(const Numbers& drawn) {
        Force(drawn);
        const int before = Manager().GetCredits() - KenoBettingSystem::instance->GetTotalBet();
        Tap("PlayBar/Start");
        AwaitRest();
        return Manager().GetCredits() - before;
    }
    // Card A has 1 to 5, the others three spots that are never drawn.
    void OpenWithOneBetLevel(const std::string& scene) {
        driver.Open(scene);
        Tap("BetOne");
        Pick(1, {1, 2, 3, 4, 5});
        for (int card = 2; card <= 4; ++card) Pick(card, {31, 32, 33});
    }
    static void SetMode(GameMode mode) {
        PlayMode::Current() = mode;
        CreditsInPlay::Follow();
    }
    static double SecondsUntil(const std::function<void()>& wait) {
        const double start = engine::TheWorld().Now();
        wait();
        return engine::TheWorld().Now() - start;
    }

    engine::Engine engine{{.content = BuildPath("content")}};
    engine::Driver driver;
};

TEST_F(Cards, BetsFillTheLowestCardAndBeginAnewAfterARound) {
    driver.Open("KorvelleKeno");
    Tap("BetOne", 5);
    EXPECT_EQ(Bets(), (Numbers{2, 1, 1, 1}));
    for (int card = 1; card <= 4; ++card) Pick(card, {1, 2});
    EXPECT_EQ(Play({1, 2}), 5 * 15) << "the sum of the cards, not the best";
    EXPECT_EQ(Play({1}), 0) << "START plays the same bets again";

    Pick(3, {});
    driver.Expect("QuickPick", Is::Dead);
    Tap("BetMax");
    EXPECT_EQ(Bets(), (Numbers{0, 0, 10, 0}));
    driver.Expect("BetOne", Is::Dead);
    EXPECT_EQ(Card(1).Draws(), 0);
    Tap("AllCards");
    driver.Expect("Spot1/Badge3", Is::Shown);
    driver.Expect("Spot1/Badge1", Is::Gone);  // a card without a bet does not play, and hides its picks
    EXPECT_EQ(Play({1, 2}), 150);
    EXPECT_EQ(Card(1).Picks(), 0) << "a card without a bet loses its picks";

    Pick(1, {});
    Tap("BetOne");
    EXPECT_EQ(Bets(), (Numbers{1, 0, 0, 0}));
    Pick(1, {1, 2});
    Tap("AllCards");
    Tap("BetMax");
    EXPECT_EQ(Bets(), (Numbers{10, 10, 10, 10}));
    driver.Expect("PlayBar/Start", Is::Dead);
}

TEST_F(Cards, ATouchTooEarlyShowsWhereToBet) {
    for (const char* scene : {"KorvelleKeno", "CavrelleKeno", "ZPKeno"}) {
        driver.Open(scene);
        driver.TapAt(driver.Find("Board/Spot7").ScreenArea().Centre());
        driver.Wait(0.2);
        driver.Expect("BetLight", Is::Shown);
        Tap("BetOne");
        driver.Expect("BetLight", Is::Gone);
    }

    driver.Open("KorvelleKeno");
    Tap("BetOne");
    Tap("Card2");
    driver.TapAt(driver.Find("Start").ScreenArea().Centre());
    driver.Expect("BetLight", Is::Gone);  // START waits for the spots of card A
}

TEST_F(Cards, AfterATipThePromptAnswersAPressOnTheGreyStart) {
    driver.Open("PSLKeno");
    Tap("BetOne");
    driver.Until("Nag", "THE WHEEL MAY TURN IN ANY DRAW");
    driver.TapAt(driver.Find("Start").ScreenArea().Centre());
    driver.Expect("Nag", "TOUCH EACH CARD AND MARK ITS SPOTS");
}

TEST_F(Cards, ADoubleTapSwitchesTheViewOnce) {
    for (const auto& [scene, button] : {std::pair("KorvelleKeno", "FourCards"), {"ZPKeno", "AllCards"}}) {
        driver.Open(scene);
        driver.DoubleTap(button);
        driver.Expect("Overview", Is::Shown);
    }
}

TEST_F(Cards, NoNumberOfTheFourCardsLiesBehindTheGearOrTheWheel) {
    constexpr std::pair<const char*, const char*> neighbours[] = {
        {"KorvelleKeno", "PlayBar/Pick"}, {"PSLKeno", "PlayBar/Pick"}, {"PSLKeno", "Reel"}};
    for (const auto& [scene, name] : neighbours) {
        driver.Open(scene);
        const engine::Rect cards = driver.Find("Overview").ScreenArea();
        EXPECT_TRUE(driver.Find(name).ScreenArea().Intersection(cards).IsEmpty()) << scene << " " << name;
    }
}

TEST_F(Cards, ACardWithABetCannotBeLeftWithoutItsSpots) {
    driver.Open("KorvelleKeno");
    Tap("BetOne");
    Pick(1, {9});
    for (const char* button : {"Card2", "AllCards", "FourCards", "PlayBar/Start"})
        driver.Expect(button, Is::Dead);
    Pick(1, {1, 2, 3, 4, 5, 6, 7, 8, 10, 11});
    EXPECT_EQ(Card(1).Picks(), 10);
    EXPECT_FALSE(Card(1).GetValue(11).Picked);
    Tap("Erase");
    driver.Expect("Card2", Is::Dead);
    Tap("QuickPick");
    EXPECT_EQ(Card(1).Picks(), 10) << "as many as were picked by hand";
    Pick(2, {});
    driver.Expect("Spot1", Is::Dead);
}

TEST_F(Cards, PicksAreKeptByLetterAndDamagedOnesCountAsNone) {
    engine::Preferences& stored = engine::ThePreferences();
    std::string tooMany = "{";
    for (int index = 0; index < 12; ++index) tooMany += '"' + std::to_string(index) + "\":true,";
    stored.SetText("KorvelleKeno_Card_B", tooMany + R"("79":"yes"})");
    stored.SetText("KorvelleKeno_Card_C", "{\"0\":tr");
    driver.Open("KorvelleKeno");
    EXPECT_EQ(Card(2).Picks(), 10);
    EXPECT_EQ(Card(3).Picks(), 0);
    Tap("BetOne");
    Pick(1, {1, 40, 80});

    driver.Open("KorvelleKeno");
    EXPECT_TRUE(stored.GetText("KorvelleKeno_Card_A").starts_with(R"({"0":true,"1":false,)"));
    EXPECT_TRUE(Card(1).GetValue(80).Picked);
    Tap("BetOne");
    Pick(1, {});
    Tap("QuickPick");
    EXPECT_EQ(Card(1).Picks(), 3);
}

TEST_F(Cards, CavrelleQuickPicksTheCardsWithABetByOneCount) {
    driver.Open("CavrelleKeno");
    Tap("BetOne", 2);
    Pick(1, {1, 2, 3, 4, 5});
    driver.Expect("Nag", "TOUCH A CARD THAT NEEDS SPOTS");
    Tap("AllCards");
    driver.Expect("Nag", "PRESS QUICK PICK OR TOUCH A CARD");
    driver.Expect("AllCards", Is::Dead);
    Tap("QuickPick");
    EXPECT_FALSE(KenoGame::instance->CanStart()) << "not while picks are replaced";
    driver.Expect("Nag", "");
    EXPECT_NEAR(SecondsUntil([&] { driver.Until("PlayBar/Start", Is::Alive); }), 20 * 0.2, 0.2);
    EXPECT_EQ((Numbers{Card(1).Picks(), Card(2).Picks(), Card(3).Picks()}), (Numbers{5, 5, 0}));
    Play({1});
    EXPECT_FALSE(Card(3).GetValue(1).Drawn) << "only cards with a bet follow the draw";

    Pick(1, {});
    Tap("BetOne", 10);
    Tap("BetMax");
    EXPECT_EQ(KenoBettingSystem::instance->GetTotalBet(), 200);
    EXPECT_EQ(KorvelleKenoCardManager::instance->ActiveIndex(), -1);
}

TEST_F(Cards, CavrelleRaisesAllBetsButNoneAboveTheHighest) {
    driver.Open("CavrelleKeno");
    Tap("Card1");
    Tap("BetOne", 10);
    Tap("BetAll", 2);
    EXPECT_EQ(Bets(), (Numbers{10, 2, 2, 2}));
}

TEST_F(Cards, CavrelleQuickPicksNoCardWhoseBetComesBackMeanwhile) {
    driver.Open("CavrelleKeno");
    SetMode(GameMode::Tracking);
    Pick(20, {});
    Tap("BetOne");
    Pick(20, {1, 2, 3});
    Play({});
    SetMode(GameMode::Training);
    Tap("BetOne");
    EXPECT_EQ(Card(20).GetBet(), 0);
    Tap("QuickPick");
    SetMode(GameMode::Tracking);
    EXPECT_EQ(Card(20).GetBet(), 1);
    driver.Until("PlayBar/Start", Is::Alive);
    EXPECT_GT(Card(1).Picks(), 0);
    for (const int number : {1, 2, 3}) EXPECT_TRUE(Card(20).GetValue(number).Picked) << number;
}

TEST_F(Cards, AMultiplierOfZPWaitsForItsBetAndSpotsButNotForTheNextVisit) {
    OpenWithOneBetLevel("ZPKeno");
    EXPECT_EQ(Play({1, 2, 3, 4}), 11);
    Tap("BetOne");
    EXPECT_EQ(Play({1, 2}), 2) << "earned at another level";
    Tap("BetOne", 3);
    Pick(1, {6});
    EXPECT_EQ(Play({1, 2}), 1) << "earned with five spots";
    Pick(1, {6});
    EXPECT_EQ(Play({1, 2, 3}), 3 * 11);
    driver.Expect("Card1/Multiplier", Is::Shown);
    for (int touch = 0; touch < 2; ++touch) {
        Pick(1, {6});
        driver.Expect("Card1/Multiplier", Is::Gone);
    }
    EXPECT_EQ(Play({}), 0) << "this uses up the ×5";
    driver.Frame();
    EXPECT_LT(driver.Find("Card1/Multiplier").alpha, 1) << "what is spent does not shine";
    EXPECT_EQ(Play({1, 2}), 1);

    driver.Open("ZPKeno");
    Tap("BetOne");
    EXPECT_EQ(Play({1, 2}), 1) << "the picks are back, the ×3 is not";
}

TEST_F(Cards, AMultiplierOfZPWaitsForTheCreditsItWasEarnedOn) {
    driver.Open("ZPKeno");
    SetMode(GameMode::Tracking);
    OpenWithOneBetLevel("ZPKeno");  // on the same credits
    Play({1, 2, 3});
    for (int visit = 0; visit < 2; ++visit) {
        SetMode(GameMode::Training);
        EXPECT_EQ(Play({1, 2, 3}), 3) << "practice begins without any, and leaves none";
        SetMode(GameMode::Tracking);
    }
    EXPECT_EQ(Play({1, 2, 3}), 3 * 5);
}

TEST_F(Cards, ZPEarnsMultipliersOnlyInARoundThatWins) {
    OpenWithOneBetLevel("ZPKeno");
    Pick(1, {6, 7});
    EXPECT_EQ(Play({1, 2}), 0);
    EXPECT_EQ(ZPKenoCardManager::GetCards()[0]->GetNextMultiplier(), 1);
    EXPECT_EQ(Play({1, 2, 31}), 3) << "the other cards win";
    EXPECT_EQ(ZPKenoCardManager::GetCards()[0]->GetNextMultiplier(), 2);
    Tap("Card2");
    KorvelleKenoCardManager::instance->SwitchCard(0);
    driver.Frame(2.5);
    EXPECT_TRUE(driver.Get<KenoBoardValue>("Spot1").IsHit()) << "only a card that has won flashes";
}

TEST_F(Cards, ABigWinSlowsTheRestOfTheDraw) {
    OpenWithOneBetLevel("ZPKeno");
    Force({61, 62, 63, 64, 65, 66, 67, 68, 69, 70, 71, 72, 73, 74, 75, 1, 2, 3, 4, 5});
    Tap("PlayBar/Start");
    const double seconds = SecondsUntil([&] { driver.Until("Jam", Is::Alive); });
    EXPECT_NEAR(seconds, 0.5 + (5 + 15 * 2) * KenoGameStateManager::GetGameSpeed(), 0.1);
}

TEST_F(Cards, PSLStopsTheBallsForItsReelAndJamHurriesOnlyThem) {
    OpenWithOneBetLevel("PSLKeno");
    KenoPickScreen::Open();
    Tap("MultiplierButton", 2);
    Force({1, 2, 3});
    Tap("PlayBar/Start");
    Tap("Jam");
    const auto& draw = *Instance<PSLKenoDrawAnimation>();
    driver.Until([&] { return driver.Text("Reel/Factor") != "?"; });
    const int shown = draw.GetDrawCount();
    EXPECT_TRUE(shown >= 2 && shown <= 11) << shown;
    const auto awaitBall = [&] { driver.Until([&] { return draw.GetDrawCount() > shown; }); };
    EXPECT_NEAR(SecondsUntil(awaitBall), 2.798 + 1, 0.05) << "the wheel turns, is read, and leaves the board";
    EXPECT_LT(SecondsUntil([&] { driver.Until([&] { return !draw.IsDrawing(); }); }),
              5 * KenoGameStateManager::GetGameSpeed());
    AwaitRest();
    EXPECT_EQ(Manager().GetCredits(), 10'000 - 5 + 3 * 3);
}

TEST_F(Cards, ExtraBallsCountOnlyOnTheCardsThatHaveEarnedThem) {
    driver.Open("KorvelleFaldornPlusKeno");
    Tap("BetOne", 2);
    Pick(1, {1, 2, 3});
    Pick(2, {1, 2, 3});
    engine::TheRandom().Seed(2);
    Tap("PlayBar/Start");
    const EggField& eggs = dynamic_cast<KorvelleFaldornKenoCard&>(Card(1)).GetEggs();
    const EggField& otherEggs = dynamic_cast<KorvelleFaldornKenoCard&>(Card(2)).GetEggs();
    EXPECT_EQ(Manager().GetCredits(), 10'000) << "the bet waits for the eggs";
    EXPECT_FALSE(Manager().CanChangeGameMode());

    // The third egg is laid in the frame of the draw, so only two are known before it.
    driver.Until([&] { return eggs.Eggs().size() == 2; });
    Force({1, 2, eggs.Eggs()[0].number, eggs.Eggs()[1].number});
    driver.Until([] { return KenoGameStateManager::GetState() == KenoGameStateManager::GameState::Bonus; });
    ASSERT_EQ(eggs.Hatched(), 2);
    ASSERT_LT(otherEggs.Hatched(), 2);
    KenoPickScreen::instance->OnPick(3);
    KenoPickScreen::instance->OnPick(eggs.Eggs()[2].number);
    AwaitRest();
    EXPECT_EQ(Manager().GetCredits(), 10'000 - 2 + 22 * 8 + 2);
    EXPECT_FALSE(Card(2).GetValue(3).Drawn);
    EXPECT_TRUE(Card(2).IsPlaying()) << "it sat out the extra balls only";
    EXPECT_TRUE(dynamic_cast<KorvelleFaldornKenoCard&>(Card(3)).GetEggs().Eggs().empty());
}

TEST_F(Cards, OnTheBoardOfAllCardsASpotIsHitOnlyOnACardThatPickedIt) {
    driver.Open("KorvelleFaldornPlusKeno");
    Tap("BetOne", 2);
    Pick(1, {1, 2, 3});
    Pick(2, {2, 3, 4});
    Tap("AllCards");
    for (const int extraBall : {1, 2, 4, 5}) Card(1).ValueDrawn(extraBall);
    KorvelleKenoCardManager::instance->MarkChanged();
    driver.Frame();
    std::string hits;
    for (const int number : {1, 2, 3, 4, 5})
        hits += driver.Get<KenoBoardValue>("Spot" + std::to_string(number)).IsHit() ? 'x' : '-';
    EXPECT_EQ(hits, "xx--x");
}

TEST_F(Cards, FreeGamesNeedTheLastBallOnACardThatWinsAndPayDouble) {
    driver.Open("KorvelleHalvessaKeno");
    Tap("BetOne", 2);
    Pick(1, {1, 2, 3});
    Pick(2, {3, 4, 5});
    EXPECT_EQ(Play({4, 1, 2}), 3) << "A wins, B has the last ball";
    EXPECT_FALSE(FreeGames::instance->HasBegun());

    Force({1, 3, 4});
    Tap("PlayBar/Start");
    const FreeGames& freeGames = *FreeGames::instance;
    driver.Until([&] {
        return freeGames.RoundsCompleted() == 1 &&
               KenoGameStateManager::GetState() == KenoGameStateManager::GameState::Pick;
    });
    const int first = freeGames.BonusWinnings();
    Force({1, 2, 3, 4, 5});
    driver.Until([&] { return freeGames.BonusWinnings() > first; });
    EXPECT_EQ(KenoGame::instance->GetWinnings(), 3 + 3 + first + 2 * 19) << "B won the round, and sits out";
    EXPECT_TRUE(Card(1).GetOrnament(1).picture.empty()) << "a free game's last ball earns nothing";
    driver.Until([&] {
        EXPECT_FALSE(Manager().CanChangeGameMode());
        EXPECT_EQ(Manager().GetCredits(), 9'999) << "nothing is paid before the end";
        return !freeGames.IsBonusRound();
    });
    EXPECT_FALSE(Manager().CanChangeGameMode()) << "the total is still being counted";
    AwaitRest();
    EXPECT_EQ(freeGames.RoundsCompleted(), 12);
    EXPECT_EQ(Manager().GetCredits(), 9'999 + 6 + freeGames.BonusWinnings());
    EXPECT_FALSE(Card(1).GetOrnament(1).picture.empty()) << "the paid round shows again";
    EXPECT_TRUE(Card(2).IsPlaying()) << "B sat out the free games only";
}

}  // namespace
