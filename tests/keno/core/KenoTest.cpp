// Whole rounds of keno on the real table, as the player sees them.
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/ComponentType.h"
#include "engine/core/Tween.h"
#include "engine/core/World.h"
#include "engine/play/Driver.h"
#include "engine/scene/Scenes.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "keno/core/KenoAudio.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameState.h"
#include "keno/core/KenoGameStateIntercept.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/core/KenoPickScreen.h"
#include "keno/core/KenoPlayBar.h"
#include "support/Paths.h"
#include "support/SmallApp.h"

using namespace casino::keno;
using engine::Is;
using GameState = KenoGameStateManager::GameState;

namespace {

// The next round begins with these numbers.
void Force(std::initializer_list<int> numbers) {
    KenoPickScreen::Open();
    for (const int number : numbers) KenoPickScreen::instance->OnPick(number);
    KenoPickScreen::Close();
}

class Keno : public testing::Test {
protected:
    Keno() : engine({.content = BuildPath("content")}), manager(Open()) {}

    KenoGameStateManager& Open() {
        driver.Open("ClassicKeno");
        return *KenoGameStateManager::instance;
    }
    void Pick(std::initializer_list<int> numbers) {
        for (const int number : numbers) driver.Tap("Spot" + std::to_string(number));
    }
    void PlayRound() {
        driver.Tap("PlayBar/Start");
        driver.Until([] { return KenoGameStateManager::IsPicking(); });
    }
    static void Expect(std::map<std::string, Is> buttons) {
        for (const auto& [name, is] : buttons) engine::Driver::Expect("PlayBar/" + name, is);
    }

    engine::Engine engine;
    engine::Driver driver;
    KenoGameStateManager& manager;
};

TEST_F(Keno, AWinningRoundFromTheBetToTheCredits) {
    Expect({{"Start", Is::Dead},
            {"QuickPick", Is::Dead},
            {"Erase", Is::Dead},
            {"BetOne", Is::Alive},
            {"Jam", Is::Gone}});
    driver.Expect("Spot7", Is::Dead);
    driver.Tap("BetOne");
    driver.Tap("BetOne");
    Pick({7, 8});
    EXPECT_EQ(driver.Text("Win1"), "30") << "two spots, both hit, at a bet of 2";
    Force({7, 8});
    driver.Tap("PlayBar/Start");
    EXPECT_EQ(manager.GetCredits(), 9'998);
    Expect({{"Start", Is::Dead}, {"BetOne", Is::Dead}, {"Speed", Is::Alive}, {"Volume", Is::Alive}});
    manager.FinishServerConnectionState();  // the late answer to a round of the game that was left
    EXPECT_EQ(KenoGameStateManager::GetState(), GameState::Draw);
    driver.Until([] { return KenoGameStateManager::GetState() == GameState::CollectWinnings; });
    EXPECT_EQ(manager.GetCredits(), 9'998) << "the win is still on its way";
    Expect({{"Jam", Is::Alive}});
    driver.Until([] { return KenoGameStateManager::IsPicking(); });
    EXPECT_EQ(driver.Text("Credits/Number"), "10,028");
    EXPECT_EQ(driver.Text("PlayBar/Win/Number"), "30");
    EXPECT_EQ(manager.GetCredits(), 10'028);
    driver.Expect("GameOver", Is::Shown);
    driver.Tap("BetOne");
    EXPECT_EQ(KenoBettingSystem::instance->GetCurrentBet(), 1) << "a round begins at the lowest bet";
    driver.Expect("GameOver", Is::Gone);
    EXPECT_EQ(KenoBoard::instance->NumPicked(), 2) << "the picks stay";
}

TEST_F(Keno, OnePaidFrameEndsBothCountsThenTakesTheWinThenMovesOn) {
    driver.Tap("BetMax");
    Pick({1, 2});
    Force({1, 2});
    std::vector<std::string> diary;
    manager.OnGameStateBegins.Add(&manager, [&](GameState state) {
        diary.push_back(std::string(engine::EnumName(state)) + " " + std::to_string(manager.GetCredits()));
    });
    manager.OnUpdateCredits.Add(&manager,
                                [&](int credits) { diary.push_back("credits " + std::to_string(credits)); });
    driver.Tap("PlayBar/Start");
    driver.Until([] { return KenoGameStateManager::GetState() == GameState::CollectWinnings; });
    diary.clear();
    const long before = engine::TheWorld().FrameCount();
    driver.Tap("Jam");
    driver.Until([] { return KenoGameStateManager::IsPicking(); });
    EXPECT_EQ(diary, (std::vector<std::string>{"ServerConnection 9990", "credits 10140", "Pick 10140"}));
    EXPECT_LE(engine::TheWorld().FrameCount() - before, 20);
}

TEST_F(Keno, ACountThatWasCutShortLeavesTheNextOneItsSound) {
    KenoAudio::instance->Rollup(1);
    driver.Get<engine::Button>("Jam").OnClick.Raise();
    // Voices are numbered as they begin.
    const engine::Voice counting{KenoAudio::PlaySoundOnce("pick").id + 1};
    KenoAudio::instance->Rollup(3);
    driver.Wait(2.9);
    EXPECT_TRUE(engine::TheSounds().IsPlaying(counting));
    driver.Wait(0.2);
    EXPECT_FALSE(engine::TheSounds().IsPlaying(counting));
}

TEST_F(Keno, ALosingRoundAnnouncesTheServerTwiceAndNoWin) {
    driver.Tap("BetOne");
    Pick({1, 2});
    Force({3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22});
    std::vector<GameState> states;
    manager.OnGameStateBegins.Add(&manager, [&](GameState state) { states.push_back(state); });
    PlayRound();
    EXPECT_EQ(states, (std::vector{GameState::Draw, GameState::ServerConnection, GameState::ServerConnection,
                                   GameState::Pick}));
}

TEST_F(Keno, CreditsThatWouldNotReachTheBookAreAnError) {
    driver.allowsErrors = true;
    engine::log::Clear();
    manager.SetCredits(500);
    driver.Tap("BetOne");
    Pick({1, 2});
    driver.Tap("PlayBar/Start");
    manager.AddCredits(5);
    ASSERT_EQ(engine::log::ErrorCount(), 0);
    manager.SetCredits(manager.GetCredits() + 5);
    EXPECT_TRUE(engine::log::Contains("without entering its book"));
    driver.Until([] { return KenoGameStateManager::IsPicking(); });
    manager.AddCredits(5);
    EXPECT_TRUE(engine::log::Contains("outside of a round"));
}

TEST_F(Keno, BallsFallAtTheirTimesWhateverTheFrameRate) {
    for (const double frame : {1 / 60.0, 1 / 7.0}) {
        driver.Tap("BetOne");
        if (KenoBoard::instance->NumPicked() == 0) Pick({1, 2});
        std::vector<double> times;
        engine::Subscription heard =
            KenoDrawAnimation::OnChosenDrawn.Add([&](int) { times.push_back(engine::TheWorld().Now()); });
        const double start = engine::TheWorld().Now();
        manager.SetState(GameState::Draw);
        while (!KenoGameStateManager::IsPicking()) engine.Frame(frame, false);
        heard.End();
        ASSERT_EQ(times.size(), 20u);
        for (size_t ball = 0; ball < times.size(); ++ball)
            EXPECT_NEAR(times[ball] - start, 0.5 + 0.12 * static_cast<double>(ball + 1) + frame / 2,
                        frame / 2 + 1e-3);
    }
}

TEST_F(Keno, EveryWayToStartAsksTheSameQuestions) {
    driver.Tap("BetOne");
    Pick({1});
    Expect({{"Start", Is::Dead}, {"Erase", Is::Alive}});
    Pick({2});
    driver.Until("PlayBar/Start", Is::Alive);
    driver.Tap("Erase");
    Expect({{"Start", Is::Dead}});
    driver.Tap("QuickPick");
    Expect({{"Start", Is::Dead}, {"QuickPick", Is::Dead}});
    EXPECT_EQ(driver.Text("Nag"), "") << "the prompt asks for nothing meanwhile";
    driver.Until([] { return !KenoBoard::instance->IsQuickPicking(); });
    EXPECT_EQ(KenoBoard::instance->NumPicked(), 2) << "as many as the player had";
    Expect({{"Start", Is::Alive}, {"QuickPick", Is::Alive}});
    driver.Tap("QuickPick");
    EXPECT_NE(driver.Text("Win1"), "") << "the pays stay while new spots are picked";
    driver.Until([] { return !KenoBoard::instance->IsQuickPicking(); });
    for (int number = 1; KenoBoard::instance->NumPicked() < 10; ++number)
        if (!KenoBoard::instance->IsChosenAHit(number)) Pick({number});
    const int eleventh = KenoBoard::instance->IsChosenAHit(80) ? 79 : 80;
    Pick({eleventh});
    EXPECT_EQ(KenoBoard::instance->NumPicked(), 10) << "the eleventh is not taken";
    EXPECT_TRUE(engine::IsTweening(driver.Find("Nag"), engine::TweenProperty::Scale)) << "but answered";
}

TEST_F(Keno, WhoeverHasLostAllCreditsPlaysOn) {
    manager.SetCredits(0);
    driver.Tap("BetOne");
    Pick({1, 2});
    PlayRound();
    driver.Expect("GameOver", Is::Shown);  // as after any round
}

TEST_F(Keno, AfterTheHighestBetComesTheLowest) {
    driver.Tap("BetMax");
    driver.Tap("QuickPick");  // whose end enables the bet buttons again
    driver.Until("BetOne", Is::Alive);
    driver.Tap("BetOne");
    EXPECT_EQ(KenoBettingSystem::instance->GetCurrentBet(), 1);
}

TEST_F(Keno, TheSecondTapOfADoubleTapOnCollectStartsNoRound) {
    driver.Tap("BetOne");
    Pick({1, 2});
    Force({1, 2});
    driver.Tap("PlayBar/Start");
    driver.Until("PlayBar/Jam", Is::Alive);
    driver.DoubleTap("PlayBar/Jam");
    EXPECT_TRUE(KenoGameStateManager::IsPicking());
}

TEST_F(Keno, EveryBallOfTheEightyCanBeDrawn) {
    std::set<int> drawn;
    for (int draw = 0; draw < 100; ++draw) {
        KenoGame::instance->FillDrawBag();
        KenoGame::instance->StartDraw();
        const KenoDraw& numbers = KenoGame::instance->GetCurrentChosen();
        EXPECT_EQ(std::set(numbers.begin(), numbers.end()).size(), 20u);
        drawn.insert(numbers.begin(), numbers.end());
    }
    EXPECT_EQ(drawn.size(), 80u);
    EXPECT_EQ(*drawn.begin(), 1);
    EXPECT_EQ(*drawn.rbegin(), 80);
}

// Holds every round back before it may begin.
class Feature : public engine::Component {};

TEST_F(Keno, ALockKeepsTheRoundBackAndEndsWithItsComponent) {
    driver.Tap("BetOne");
    Pick({1, 2});
    auto& feature = engine::TheWorld().Create("Feature").Add<Feature>();
    KenoGameStateIntercept::instance->Lock(feature);
    driver.Tap("PlayBar/Start");
    driver.Wait(1);
    EXPECT_EQ(KenoGameStateManager::GetState(), GameState::Pick);
    EXPECT_FALSE(KenoGameStateManager::IsPicking());
    EXPECT_FALSE(manager.CanChangeGameMode());
    Expect({{"Start", Is::Dead}});
    EXPECT_EQ(manager.GetCredits(), 10'000);
    feature.Object().Destroy();
    driver.Wait(0.1);
    EXPECT_EQ(KenoGameStateManager::GetState(), GameState::Draw);
}

TEST_F(Keno, ABigWinIsCountedOverTheBoard) {
    driver.Tap("BetOne");
    Pick({1, 2, 3, 4});
    Force({1, 2, 3, 4});
    driver.Tap("PlayBar/Start");
    driver.Until([] { return KenoGameStateManager::GetState() == GameState::CollectWinnings; });
    // Voices are numbered as they begin, and the fanfare is the last that began with the win.
    const engine::Voice fanfare{KenoAudio::PlaySoundOnce("pick").id - 1};
    driver.Wait(0.5);
    driver.Expect("BigWin", Is::Shown);
    EXPECT_EQ(driver.Text("BigWin/Amount"), driver.Text("PlayBar/Win/Number"));
    driver.Tap("Jam");
    EXPECT_EQ(driver.Text("BigWin/Amount"), "100");
    driver.Wait(0.1);
    driver.Tap("BetOne");
    driver.Wait(0.1);
    driver.Expect("BigWin", Is::Shown);
    EXPECT_LT(driver.Find("WinShow").alpha, 1) << "it fades";
    EXPECT_TRUE(engine::TheSounds().IsPlaying(fanfare));
    driver.Until("BigWin", Is::Gone);
    EXPECT_FALSE(engine::TheSounds().IsPlaying(fanfare));
}

TEST_F(Keno, SpotsThatCannotWinAreNotPlayed) {
    engine::TheContent().Mount("halbrekkeno");
    driver.Open("HalbrekKeno");
    driver.Tap("BetOne");
    Pick({1, 2, 3, 4, 5, 6, 7});
    Expect({{"Start", Is::Alive}});
    Pick({8});
    Expect({{"Start", Is::Dead}});
    EXPECT_EQ(driver.Text("Nag").substr(0, 7), "8 SPOTS");
    driver.Tap("QuickPick");
    driver.Until([] { return !KenoBoard::instance->IsQuickPicking(); });
    EXPECT_EQ(KenoBoard::instance->NumPicked(), 6) << "a quick pick marks no number of spots that cannot win";
    Expect({{"Start", Is::Alive}});
    driver.Tap("Erase");
    Pick({1, 2, 3, 4, 5, 6, 7, 8, 9});
    Expect({{"Start", Is::Alive}});
    EXPECT_EQ(driver.Text("Nag"), "PRESS START");
}

TEST_F(Keno, ThePromptSaysWhatComesNextAndATouchTooEarlyShowsWhere) {
    const auto touchTooEarly = [this](const char* name) {
        driver.Expect("BetLight", Is::Gone);
        driver.TapAt(driver.Find(name).ScreenArea().Centre());
        driver.Wait(0.2);
        driver.Expect("BetLight", Is::Shown);
    };
    driver.Expect("Nag", "PLACE YOUR BET");
    touchTooEarly("QuickPick");
    driver.Tap("BetOne");
    driver.Expect("BetLight", Is::Gone);
    driver.Expect("Nag", "PICK YOUR SPOTS, THEN START");
    Pick({7, 8});
    Force({1, 2, 3, 4, 5, 6, 7, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21});
    PlayRound();
    driver.Expect("Nag", "PRESS START, OR BET TO CHANGE SPOTS");
    touchTooEarly("Spot7");
    EXPECT_TRUE(KenoBoard::instance->IsChosenAHit(7));

    driver.Open("ClassicKeno");
    driver.Expect("Nag", "PLACE YOUR BET");
    driver.Tap("BetOne");
    driver.Expect("Nag", "CHANGE SPOTS OR PRESS START");
}

TEST_F(Keno, NeitherADoubleTapOnANumberNorSpaceAfterItTakesBackTheMark) {
    driver.Tap("BetOne");
    driver.DoubleTap("Spot7");
    driver.Key("Space");
    EXPECT_TRUE(KenoBoard::instance->IsChosenAHit(7));
}

TEST_F(Keno, PicksSpeedAndVolumeAreThereAgain) {
    driver.Tap("BetOne");
    Pick({5, 80});
    driver.Tap("Speed");
    driver.Tap("Volume");
    driver.Open("ClassicKeno");
    EXPECT_TRUE(KenoBoard::instance->IsChosenAHit(5) && KenoBoard::instance->IsChosenAHit(80));
    EXPECT_EQ(KenoBoard::instance->NumPicked(), 2);
    EXPECT_FLOAT_EQ(KenoGameStateManager::GetGameSpeed(), 0.05f);
    EXPECT_EQ(KenoGameStateManager::GetVolume(), 0);
    EXPECT_EQ(engine::TheSounds().MasterVolume(), 0);
    for (const char* damaged : {"", "{", "[1]", R"({"4": "yes", "7": true})"}) {
        driver.Open("Gallery");
        engine::ThePreferences().SetText("KenoClassic_Board", damaged);
        driver.Open("ClassicKeno");
        EXPECT_EQ(KenoBoard::instance->NumPicked(), std::string_view(damaged).size() > 5 ? 1 : 0) << damaged;
    }
}

TEST_F(Keno, ThePanelShowsAllPaysAtABetOfItsOwn) {
    driver.Tap("Info");
    driver.Expect("PaysPage", Is::Shown);
    for (int press = 0; press < 2; ++press) driver.Tap("BetUp");
    EXPECT_EQ(driver.Text("Column10/Mark5"), "15");
    EXPECT_EQ(driver.Text("Column10/Mark8"), "3,000");
    EXPECT_EQ(driver.Text("Column10/Mark10"), "30,000");
    driver.Tap("HelpTab");
    driver.Expect("PaysPage", Is::Gone);
    driver.Tap("Next");
    driver.Expect("PageNumber", "2 / 2");
    driver.Tap("CloseButton");
    driver.Expect("InfoDialog", Is::Gone);
    driver.Tap("Info");
    driver.Key("Escape");
    driver.Expect("InfoDialog", Is::Gone);
    EXPECT_EQ(KenoBettingSystem::instance->GetCurrentBet(), 0);
}

// A game of its own on the same table: a draw that wins is followed by three more balls, and pays four times
// as much.
class BonusState : public BonusKenoGameState {
    void OnStateBegins() override {
        KenoGame::instance->SetMultiplier(4);
        for (int ball = 0; ball < 3; ++ball)
            KenoDrawAnimation::OnChosenDrawn.Raise(KenoGame::instance->DrawFromBag());
        KenoGameStateManager::instance->SetState(GameState::CollectWinnings);
    }
};
class BonusStateManager : public KenoGameStateManager {
    std::shared_ptr<KenoGameState> MakeState(GameState state) override {
        if (state == GameState::Bonus) return std::make_shared<BonusState>();
        return KenoGameStateManager::MakeState(state);
    }
};
REGISTER_COMPONENT(BonusStateManager);
class BonusGame : public KenoGame {
    void DrawAnimationsComplete() override {
        KenoGameStateManager::instance->SetState(IsWin() ? GameState::Bonus : GameState::CollectWinnings);
    }
};
REGISTER_COMPONENT(BonusGame);
// Holds the draw back after its first hit until `isReady`.
class SlowDraw : public KenoDrawAnimation {
public:
    bool isReady = false;

private:
    float GetPauseBefore(size_t) const override { return 0; }
    bool IsHeld() const override { return !isReady && KenoBoard::instance->Hits() > 0; }
};
REGISTER_COMPONENT(SlowDraw);

TEST(KenoVariant, TakesItsRolesInTheScene) {
    SmallApp app(
        {{"scenes/Bonus.xml", R"(<scene><use prefab="keno/table" game="NesbrynKeno" paytable="Classic"
                   manager="BonusStateManager" rules="BonusGame" draw="SlowDraw"/></scene>)"}});
    app.driver.Open("Bonus");
    app.driver.Tap("BetOne");
    app.driver.Tap("Spot7");
    app.driver.Tap("Spot8");
    Force({7, 8});
    app.driver.Tap("PlayBar/Start");
    app.driver.Wait(2);
    EXPECT_EQ(KenoGameStateManager::GetState(), GameState::Draw);
    casino::Instance<SlowDraw>()->isReady = true;
    app.driver.Until([] { return KenoGameStateManager::IsPicking(); });
    EXPECT_EQ(KenoGameStateManager::instance->GetCredits(), 10'000 - 1 + 4 * 15);
}

TEST(KenoPaytable, PaysByPicksAndHits) {
    struct Case {
        KenoPaytable::Key key;
        int picks, hits, pay;
    };
    using Key = KenoPaytable::Key;
    for (const auto& [key, picks, hits, pay] :
         std::initializer_list<Case>{{Key::Classic, 10, 10, 10'000},
                                     {Key::Classic, 10, 4, 0},
                                     {Key::Classic, 2, 2, 15},
                                     {Key::Cavrelle, 8, 7, 1'760},
                                     {Key::KorvelleFaldorn, 10, 8, 265},
                                     {Key::OBHalvessa_Tamberlo, 9, 9, 1'000},
                                     {Key::Halbrek, 8, 8, 0},
                                     {Key::Ambrevo, 2, 2, 23}})
        EXPECT_EQ(KenoPaytableValues::GetPaytable(key)->GetWin(picks, hits), pay)
            << engine::EnumName(key) << picks;
    EXPECT_EQ(KenoPaytableValues::GetPaytable(Key::Classic)->GetLowestPayingHits(10), 5);
    EXPECT_EQ(KenoPaytableValues::GetPaytable(Key::Halbrek)->GetLowestPayingHits(8), 0);
    EXPECT_EQ(KenoPaytableValues::GetPaytable(static_cast<Key>(99)), nullptr);
}

TEST(KenoPlayBar, LargeWinsCountFaster) {
    for (const auto& [win, seconds] :
         std::map<int, float>{{100, 3.33f}, {101, 1.68f}, {50'000, 8.33f}, {50'001, 1.67f}})
        EXPECT_NEAR(KenoPlayBar::CalculateRollupDuration(win), seconds, 0.01f);
}

}  // namespace
