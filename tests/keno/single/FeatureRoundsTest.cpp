// The features inside the real shell: what is locked while they play, and what reaches the operator's book.
#include <gtest/gtest.h>

#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "ingame/InGameUIManager.h"
#include "ingame/rounds/KenoRounds.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoPickScreen.h"
#include "keno/core/KenoPlayBar.h"
#include "keno/features/FreeGames.h"
#include "keno/single/yselde/YseldeKenoGame.h"
#include "support/CasinoApp.h"

namespace {

using namespace casino::keno;
using engine::Is;

class FeatureRounds : public testing::Test {
protected:
    FeatureRounds() { app.SignIn(CasinoApp::gold); }

    // With the spots 1 to 4, at a bet of 2.
    void SitDown(const std::string& scene) {
        app.Enter(scene);
        driver.Tap("BetOne");
        driver.Tap("BetOne");
        for (int number = 1; number <= 4; ++number)
            if (!KenoBoard::instance->IsChosenAHit(number)) driver.Tap("Spot" + std::to_string(number));
    }
    // Three of them hit, the last ball among them.
    void StartWithThreeHits() {
        for (int number = 80; number > 63; --number) KenoPickScreen::instance->OnPick(number);
        for (int number = 1; number <= 3; ++number) KenoPickScreen::instance->OnPick(number);
        driver.Tap("PlayBar/Start");
    }
    // In frames long enough to keep a minute of free games cheap.
    void RunUntil(const std::function<bool()>& isSo) {
        for (int frame = 0; !isSo(); ++frame) {
            ASSERT_LT(frame, 2000);
            driver.Frame(0.2);
        }
    }
    void ExpectOnePost(int bet, int win) {
        const auto book = app.service.Rounds(CasinoApp::gold.nickname);
        ASSERT_EQ(book.size(), 1u);
        EXPECT_EQ(book[0]["bet"], bet);
        EXPECT_EQ(book[0]["win"], win);
        EXPECT_EQ(book[0]["balance"], 10'000 - bet + win);
    }
    static KenoGameStateManager& Manager() { return *KenoGameStateManager::instance; }

    CasinoApp app;
    engine::Driver& driver = app.driver;
};

TEST_F(FeatureRounds, FreeGamesAreOneRoundThatNothingInterrupts) {
    SitDown("HalvessaKeno");
    int winsShown = 0;
    casino::KenoRounds::Get().OnWinShown.Add(KenoBoard::instance.Get(), [&] { ++winsShown; });
    StartWithThreeHits();
    RunUntil([] {
        if (KenoGameStateManager::GetState() == KenoGameStateManager::GameState::ServerConnection)
            return true;
        EXPECT_FALSE(KenoGameStateManager::IsPicking() || KenoGame::instance->CanStart() ||
                     Manager().CanChangeGameMode());
        EXPECT_EQ(Manager().GetCredits(), 9'998);
        return KenoPlayBar::instance->IsRollingUp() && !FreeGames::instance->IsBonusRound();
    });
    EXPECT_FALSE(Manager().CanChangeGameMode()) << "the last roll-up runs";
    RunUntil(KenoGameStateManager::IsPicking);
    EXPECT_EQ(FreeGames::instance->RoundsCompleted(), 12);
    EXPECT_EQ(winsShown, 1) << "the wins of the free games are part of the round's";
    ExpectOnePost(2, 10 + FreeGames::instance->BonusWinnings());
}

TEST_F(FeatureRounds, WhoLeavesInFreeGamesIsPaidAndBeginsTheNextOnesAtTheirBeginning) {
    SitDown("HalvessaKeno");
    StartWithThreeHits();
    RunUntil([] { return FreeGames::instance->BonusWinnings() > 0; });
    const int won = 10 + FreeGames::instance->BonusWinnings();
    app.GoHome();
    driver.Wait(1);
    const auto book = app.service.Rounds(CasinoApp::gold.nickname);
    ASSERT_EQ(book.size(), 1u);
    EXPECT_GE(book[0]["win"], won);

    SitDown("HalvessaKeno");
    StartWithThreeHits();
    driver.Until("FirstPlaque", Is::Shown);
    driver.Expect("FirstPlaque/Amount", "12");
}

TEST_F(FeatureRounds, BoughtBallsAreInThePostedBet) {
    SitDown("YseldeKeno");
    StartWithThreeHits();
    driver.Until("AcceptOffer", Is::Alive);
    KenoPickScreen::instance->OnPick(4);
    driver.Tap("'BUY'");
    RunUntil(KenoGameStateManager::IsPicking);
    ExpectOnePost(4, 2 * 47);
}

TEST_F(FeatureRounds, NothingCanBeChangedWhileEggsAreLaid) {
    SitDown("FaldornKeno");
    driver.Get<engine::Button>("PlayBar/Start").Click();
    driver.Frame();
    ASSERT_EQ(KenoGameStateManager::GetState(), KenoGameStateManager::GameState::Pick);
    for (const char* name : {"PlayBar/Start", "BetOne", "BetMax", "Erase", "QuickPick", "Spot1"})
        driver.Get<engine::Button>(name).OnClick.Raise();
    EXPECT_EQ(KenoBoard::instance->NumPicked(), 4);
    RunUntil(KenoGameStateManager::IsPicking);
    ExpectOnePost(2, KenoGame::instance->GetWinnings());
}

TEST_F(FeatureRounds, TheBadgeOfAHitPickTurnsUntilTheRoundIsCleared) {
    SitDown("FaldornKeno");
    StartWithThreeHits();
    driver.Until("BetOne", Is::Alive);
    const engine::SceneObject& badge = driver.Find("Spot1/PickBadge");
    const float before = badge.rotation;
    driver.Wait(0.5);
    EXPECT_NEAR(std::fmod(badge.rotation - before + 360, 360), 50, 3);
    EXPECT_EQ(driver.Find("Spot4/PickBadge").rotation, 0) << "this pick was not drawn";
    driver.Tap("BetOne");
    driver.Wait(0.5);
    EXPECT_EQ(badge.rotation, 0);
}

TEST_F(FeatureRounds, TheRuleOfTheLastBallIsLitFromItsBonusToTheNextBet) {
    SitDown("ZorvathKeno");
    StartWithThreeHits();
    driver.Expect("PayoutLabel", Is::Gone);
    driver.Until("BonusBanner/Banner", Is::Shown);
    driver.Expect("PayoutLabel", Is::Shown);
    driver.Until("BetOne", Is::Alive);
    driver.Expect("PayoutLabel", Is::Shown);
    driver.Tap("BetOne");
    driver.Expect("PayoutLabel", Is::Gone);
}

TEST_F(FeatureRounds, TheTreblePaysOfPracticeEndWithIt) {
    const auto practise = [] { casino::InGameUIManager::instance->OnTrainingModeButtonPressed(); };
    SitDown("ZorvathKeno");
    const std::string pays = driver.Text("Pays/RowArea");
    practise();
    StartWithThreeHits();
    driver.Until("BetOne", Is::Alive);
    practise();
    EXPECT_EQ(driver.Text("Pays/RowArea"), pays);
}

TEST_F(FeatureRounds, AllOpenAgainWithoutTheServiceAndWithTheWorldsThatTheyNeed) {
    const std::string scenes[] = {"FaldornKeno", "FaldornPlusKeno", "HalvessaKeno", "NesbrynKeno",
                                  "ZorvathKeno", "YseldeKeno",      "AbrimoKeno",   "CendrowKeno"};
    const auto openAll = [&] {
        for (const std::string& scene : scenes) {
            app.AwaitLobby();
            app.Load(CasinoApp::GameOf(scene));
            EXPECT_EQ(engine::TheScenes().Active(), scene);
            app.GoHome();
        }
    };
    openAll();
    app.SwitchOff();
    app.service.Stop();
    app.SwitchOn();
    openAll();
}

TEST(YseldeOffer, ComesWithSomeHitsButNotAll) {
    struct Case {
        int picks, fewest, most;
    };
    for (const auto& [picks, fewest, most] :
         {Case{3, 1, 2}, Case{5, 1, 4}, Case{6, 2, 5}, Case{9, 2, 8}, Case{10, 3, 9}})
        for (int hits = 0; hits <= picks; ++hits)
            EXPECT_EQ(YseldeKenoGame::ShouldTriggerYselde(picks, hits), hits >= fewest && hits <= most)
                << picks << ' ' << hits;
}

}  // namespace
