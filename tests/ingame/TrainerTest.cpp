// The strategy trainer and training mode, as a member meets them on a phone and on a tablet.
#include "PokerShell.h"
#include "engine/draw/Window.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "foundation/Instance.h"
#include "foundation/catalogue/GameMenu.h"
#include "ingame/InGameUIManager.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/views/CardPicture.h"
#include "poker/games/bonuses/hesparn/HesparnManager.h"
#include "poker/games/morecards/selvane/SelvaneDealingSystem.h"
#include "poker/trainer/StoplightBinding.h"
#include "webclient/APIInterface.h"
#include "webclient/Persistence.h"

using namespace casino;
using engine::Is;

namespace {

constexpr const char* twoJacks = "Js 4c Jh 8d 2h";

class Trainer : public testing::TestWithParam<App::AppType> {
protected:
    Trainer() {
        shell.service.Change("Greta", {{"balance", 7'000}});
        shell.SitDown(CasinoApp::gold);
    }

    // On a phone the buttons and the statistics are folded away.
    void Unfold() {
        if (GetParam() != App::AppType::LumoraMobile) return;
        driver.DoubleTap("TrainingModePanel/Heading");
        driver.Wait(0.5);
    }
    std::string Statistics() const {
        const auto figure = [this](const std::string& name) {
            return driver.Get<engine::Label>(name + "/Number").Text();
        };
        return fmt::format("{} {} {}", figure("TotalHands"), figure("PlayedCorrectly"),
                           figure("PercentCorrect"));
    }
    std::string LitLamps() const {
        std::string lit;
        for (const std::string color : {"Green", "Yellow", "Red"})
            if (driver.Find(color + "Lamp/Lit").IsActive()) lit += color;
        return lit;
    }
    std::string BestHold() const {
        std::string held;
        for (int card = 1; card <= 5; ++card)
            if (driver.Find(fmt::format("HoldMark{}", card)).IsActive())
                held += driver.Get<engine::Picture>(fmt::format("MiniCard{}", card)).Name().substr(11) + ' ';
        return held;
    }

    void ExpectNoHandOnTable() const {
        driver.Expect("Win/Number", "");
        for (const auto& card : driver.Find("Hand0").GetAll<poker::CardPicture>())
            EXPECT_FALSE(card->IsFaceUp());
    }

    PokerShell shell{GetParam()};
    engine::Driver& driver = shell.driver;
};

TEST_P(Trainer, AWrongHoldIsStoppedUntilTheMemberInsists) {
    driver.Expect("Credits/Number", "7,000");
    shell.Look("rest");
    driver.Tap("TrainingBtn");
    driver.Expect("Credits/Number", "10,000");
    driver.Expect("DisabledStoplightPanel", "Bet 5 on every hand or line to use the lamps.");
    shell.Look("training");

    shell.Deal(twoJacks);
    shell.TapCards({2});
    shell.Look("dealt");
    EXPECT_FALSE(shell.PressDraw());
    driver.TapAt(driver.Find("PlayBar/Draw").ScreenArea().Centre());  // a double tap does not insist
    EXPECT_EQ(LitLamps(), "Red");
    EXPECT_EQ(BestHold(), "JackSpades JackHearts ");
    shell.Look("red");
    EXPECT_TRUE(shell.PressDraw());
    shell.AwaitEnd();
    EXPECT_EQ(Statistics(), "1 0 0%");

    // The same mistake is stopped again in the next hand; once corrected, the hand draws but does not count
    // as correct.
    shell.Deal(twoJacks);
    EXPECT_EQ(LitLamps() + BestHold(), "");
    shell.TapCards({2});
    EXPECT_FALSE(shell.PressDraw());
    shell.TapCards({2, 1, 3});
    EXPECT_TRUE(shell.PressDraw());
    EXPECT_EQ(LitLamps(), "Green");
    shell.AwaitEnd();
    shell.Look("green");
    EXPECT_EQ(Statistics(), "2 0 0%");

    // A pair with a kicker is second to the pair alone.
    shell.Deal(twoJacks, "Deal");
    shell.TapCards({1, 2, 3});
    EXPECT_FALSE(shell.PressDraw());
    EXPECT_EQ(LitLamps(), "Yellow");
    shell.Look("yellow");
    EXPECT_TRUE(shell.PressDraw());
    shell.AwaitEnd();

    for (int hand = 0; hand < 6; ++hand) {
        shell.Deal(twoJacks, "Deal");
        shell.TapCards({1, 3});
        EXPECT_TRUE(shell.PressDraw());
        shell.AwaitEnd();
    }
    EXPECT_EQ(Statistics(), "9 6 66%");

    Unfold();
    driver.Tap("ExitTrainingModeButton");
    driver.Expect("TrainingModePanel", Is::Gone);
    driver.Expect("Credits/Number", "7,000");
    EXPECT_EQ(shell.service.Account("Greta")["balance"], 7'000);
    EXPECT_TRUE(shell.service.Rounds("Greta").empty());

    // Rounds that count are not judged.
    shell.Deal(twoJacks);
    shell.TapCards({1, 2, 3, 4, 5});
    EXPECT_TRUE(shell.PressDraw());
    shell.AwaitEnd();
    EXPECT_EQ(shell.service.Rounds("Greta").size(), 1u);

    // Nor is a hand that the player leaves.
    driver.Tap("TrainingBtn");
    shell.Deal(twoJacks);
    shell.SwitchOff();
    shell.SwitchOn();
    shell.SitDown(CasinoApp::gold);
    driver.Tap("TrainingBtn");
    EXPECT_EQ(Statistics(), "9 6 66%");
    Unfold();
    driver.Tap("ResetStatsButton");
    shell.Look("reset");
    driver.Tap("ConfirmButton");
    driver.Wait(0.5);
    EXPECT_EQ(Statistics(), "0 0 0%");
}

TEST_P(Trainer, ItSaysWhenTheBestIsToHoldNothing) {
    driver.Tap("TrainingBtn");
    shell.Deal("2c 4d 7h 9s Tc");
    shell.TapCards({5});
    EXPECT_FALSE(shell.PressDraw());
    EXPECT_THAT(driver.Text("Advice"), testing::EndsWith("Hold none, or DRAW again."));
    shell.Look("hold-none");
    shell.TapCards({5});
    driver.Frame();
    driver.Expect("HoldSign/Words", Is::Gone);  // it asks newcomers to hold cards
    EXPECT_TRUE(shell.PressDraw());
}

TEST_P(Trainer, ItJudgesFullBetsOnlyAndCountsAlsoWithTheLampsOff) {
    driver.Tap("TrainingBtn");
    shell.Deal(twoJacks, "Deal");
    EXPECT_TRUE(shell.PressDraw());
    shell.AwaitEnd();
    EXPECT_EQ(Statistics(), "0 0 0%");

    Unfold();
    driver.DoubleTap("EnableStoplightButton");
    driver.Expect("EnableStoplightButton/Text", "Enable Stoplight Feature");
    driver.Expect("Advice", "The lamps are off.");
    // A full bet that has not dealt by itself.
    poker::BettingSystem::instance->SetBet(poker::BettingSystem::instance->Ladder().BetMax());
    shell.Deal(twoJacks, "Deal");
    driver.Tap("EnableStoplightButton");
    driver.Expect("EnableStoplightButton/Text", "Enable Stoplight Feature");
    shell.Look("finish-hand");
    if (App::IsMobile()) driver.Tap("ConfirmButton");
    driver.Until("PlayBar/Draw", Is::Alive);
    EXPECT_TRUE(shell.PressDraw());
    EXPECT_EQ(LitLamps(), "");
    EXPECT_EQ(Statistics(), "1 0 0%");
}

TEST_P(Trainer, ItSaysWhereItIsNotAvailable) {
    driver.Tap("TrainingBtn");
    poker::Paytable& paytable = *poker::GameStateManagerBehaviour::GetActivePaytable();
    paytable.family = GameFamily{};
    while (poker::StoplightBinding::HasStoplightFile(paytable.family))
        paytable.family = GameFamily(static_cast<int>(paytable.family) + 1);
    shell.Deal(twoJacks);
    driver.Expect("DisabledStoplightText", "Stoplight Feature is not available on this paytable.");
    driver.Expect("EnableStoplightButton", Is::Gone);
    shell.Look("unavailable");
    EXPECT_TRUE(shell.PressDraw());
    shell.AwaitEnd();

    Persistence::SetStoplightStatusForGame(GameMenu::GetGameIdentifier(), 0);
    APIInterface::onStoplightOverrideSaved.Raise();
    driver.Expect("DisabledStoplightText", "Stoplight Feature is not available on this game.");
    driver.Expect("TrainingBtn", Is::Gone);
}

TEST_P(Trainer, TrainingOutlastsAChoiceInTheMenuAndLeavesNoHandBehind) {
    driver.Tap("MoreGames");
    driver.Wait(0.5);
    driver.Tap("TrainingBtn");
    driver.Tap("Page3H/JokerPoker");
    driver.Wait(2);
    ASSERT_TRUE(PlayMode::IsTraining());
    driver.Expect("Credits/Number", "10,000");

    shell.Deal("5s 6s 7s 8s 9s");
    shell.TapCards({1, 2, 3, 4, 5});
    EXPECT_TRUE(shell.PressDraw());
    EXPECT_EQ(LitLamps(), "Green");
    shell.AwaitEnd();
    EXPECT_NE(driver.Text("Win/Number"), "");
    EXPECT_THAT(shell.service.Rounds("Greta"), testing::IsEmpty());

    shell.Pick(twoJacks);
    driver.Tap("PlayBar/Pick");
    driver.Tap("TrainingBtn");
    driver.Expect("PickDialog", Is::Gone);
    shell.Look("after-training");
    driver.Expect("Credits/Number", "7,000");
    ExpectNoHandOnTable();
    EXPECT_FALSE(poker::PickScreenInterfaceBehaviour::instance->CardsPicked())
        << "nobody chooses the cards of a real hand";
}

TEST_P(Trainer, TrainingOutlastsAChangeOfTheNumberOfHandsAndEndsInTheLobby) {
    shell.GoHome();
    shell.Enter("Brastow_3H");
    driver.Tap("TrainingBtn");
    driver.Tap("MoreGames");
    shell.ChooseInGameMenu("Brastow_5H");
    driver.Wait(1);
    driver.Expect("TrainingModePanel", Is::Shown);
    driver.Expect("Credits/Number", "10,000");
    shell.Deal(twoJacks);
    shell.PressDraw();
    shell.PressDraw();
    shell.AwaitEnd();
    EXPECT_THAT(shell.service.Rounds("Greta"), testing::IsEmpty());

    driver.Tap("TrainingBtn");
    EXPECT_GT(poker::BettingSystem::instance->GetTotalBet(), 0) << "DEAL would do nothing";
    driver.Tap("TrainingBtn");
    shell.GoHome();
    EXPECT_FALSE(PlayMode::IsTraining());
}

TEST_P(Trainer, TrainingAndRealRoundsShareNeitherBetsNorHands) {
    driver.Tap("Scaler/BetOne");
    const int bet = poker::BettingSystem::instance->GetTotalBet();
    driver.Tap("PlayBar/Deal");
    driver.Until("PlayBar/Draw", Is::Alive);
    shell.PressDraw();
    shell.AwaitEnd();
    driver.Expect("PlayBar/Pick", Is::Gone);  // it chooses the next cards, in training only

    // The last real hand and its win do not stand beside practice credits.
    driver.Tap("TrainingBtn");
    ExpectNoHandOnTable();
    shell.Deal(twoJacks);
    EXPECT_GT(poker::BettingSystem::instance->GetTotalBet(), bet);
    shell.PressDraw();
    shell.PressDraw();
    shell.AwaitEnd();
    // Choosing the same game again announces training a second time.
    driver.Tap("MoreGames");
    driver.Tap("Page3H/Jacks");
    driver.Until("PlayBar/Deal", Is::Alive);
    driver.Wait(1);
    EXPECT_GT(poker::BettingSystem::instance->GetTotalBet(), bet);
    driver.Tap("TrainingBtn");
    EXPECT_EQ(poker::BettingSystem::instance->GetTotalBet(), bet);
}

TEST_P(Trainer, ADealInTheSameFrameIsPracticeToo) {
    const engine::Vec2 thumbs[]{engine::AimAt(driver.Find("TrainingBtn")).point,
                                engine::AimAt(driver.Find("PlayBar/Deal")).point};
    for (const int thumb : {0, 1}) engine::TheInput().Press(thumbs[thumb], thumb);
    driver.Frame();
    for (const int thumb : {0, 1}) engine::TheInput().Release(thumbs[thumb], thumb);
    driver.Until("PlayBar/Draw", Is::Alive);
    driver.Expect("Credits/Number", "9,999");
}

INSTANTIATE_TEST_SUITE_P(, Trainer, testing::Values(App::AppType::LumoraMobile, App::AppType::Lumora),
                         NameOfBuild);

TEST(TrainerSwitch, AGameAsksTheOperatorAndObeys) {
    for (const char* scene : {"SorrelinDraw_3H", "Obrelle_3H"}) {  // one has a bar, the other side panels
        PokerShell shell(App::AppType::LumoraMobile);
        shell.service.AnswerInstead(R"({"success": true, "training": 0})", {.path = "games/training/"});
        shell.SitDown(CasinoApp::gold, scene);
        shell.driver.Until("TrainingBtn", Is::Gone);

        shell.service.Behave();
        shell.GoHome();
        shell.Enter(scene);
        shell.driver.Until("TrainingBtn", Is::Alive);
    }
}

// Zephrin's multipliers are bought with five credits on top of the five that the pays are for.
TEST(TrainerAndBonus, AFullBetIsJudgedWithoutTheBonusAndWithItTheTrainerOwnsUp) {
    PokerShell shell(App::AppType::LumoraMobile);
    shell.SitDown(CasinoApp::gold, "Zephrin_3H");
    shell.driver.Tap("TrainingBtn");
    poker::BettingSystem::instance->SetBet({std::vector<poker::HandBet>(3, {5})});
    shell.Deal(twoJacks, "Deal");
    EXPECT_FALSE(shell.PressDraw());
    EXPECT_THAT(shell.driver.Text("Advice"), testing::StartsWith("There is a better hold."));
    shell.TapCards({1, 3});
    EXPECT_TRUE(shell.PressDraw());
    shell.AwaitEnd();

    shell.Deal(twoJacks);
    EXPECT_FALSE(shell.PressDraw());
    EXPECT_THAT(shell.driver.Text("Advice"), testing::StartsWith("Not the best, bonus aside."));
}

TEST(TrainerAndBonus, WhereThePlayerSeesTheNextCardThereIsNoVerdict) {
    PokerShell shell(App::AppType::LumoraMobile);
    shell.SitDown(CasinoApp::gold, "Peskovel_3H");
    shell.driver.Tap("TrainingBtn");
    shell.Deal(twoJacks);
    shell.driver.Expect("DisabledStoplightText", "Stoplight Feature is not available on this bet.");
    EXPECT_TRUE(shell.PressDraw());
    shell.AwaitEnd();
    poker::BettingSystem::instance->SetBet({std::vector<poker::HandBet>(3, {5})});
    shell.Deal(twoJacks, "Deal");
    EXPECT_FALSE(shell.PressDraw());
}

// Only with the bonus do these cards win: as four of a kind in Jorvask, as five red cards in Velloran.
TEST(TrainerAndBonus, HandZeroIsJudgedByWhatItsOwnBetPays) {
    for (const auto& [scene, cards, bonus] :
         {std::tuple{"Jorvask_3H", "7s 7h 7c 4d 3h", 1}, {"Velloran_3H", "3h 6d 8h Qd 5h", 5}}) {
        SCOPED_TRACE(scene);
        PokerShell shell(App::AppType::LumoraMobile);
        shell.SitDown(CasinoApp::gold, scene);
        shell.driver.Tap("TrainingBtn");
        const auto mayHoldAll = [&shell, cards = cards](std::vector<poker::HandBet> bet) {
            poker::BettingSystem::instance->SetBet({std::move(bet)});
            shell.Deal(cards, "Deal");
            shell.TapCards({1, 2, 3, 4, 5});
            const bool isBest = shell.PressDraw();
            if (!isBest) shell.PressDraw();
            shell.AwaitEnd();
            return isBest;
        };
        EXPECT_TRUE(mayHoldAll({{5, bonus}, {5, bonus}, {5, bonus}}));
        EXPECT_FALSE(mayHoldAll({{5}, {5}, {5}}));
        EXPECT_TRUE(mayHoldAll({{5, bonus}, {5}, {5}}));
    }
}

TEST(TrainerAndManyHands, AHandThatItDoesNotJudgeIsNotCounted) {
    PokerShell shell(App::AppType::LumoraMobile);
    shell.SitDown(CasinoApp::gold, "KellmarDraw_100H");
    shell.driver.Tap("TrainingBtn");
    for (int coins = 2; coins <= 5; ++coins) shell.driver.Tap("Scaler/BetOne");
    shell.Deal(twoJacks, "Deal");
    EXPECT_TRUE(shell.PressDraw());
    EXPECT_EQ(shell.driver.Get<engine::Label>("TotalHands/Number").Text(), "0");
}

TEST(TrainerWindow, BeginsFoldedAndCanBeMovedWhileItIsOpen) {
    PokerShell shell(App::AppType::LumoraMobile);
    shell.SitDown(CasinoApp::gold, "TamberloDraw_10H");
    shell.driver.Tap("TrainingBtn");
    shell.driver.Wait(2);
    shell.Look("folded");
    const engine::Vec2 home = shell.driver.Find("TrainingModePanel").Position();
    for (const auto& [opens, closes] : {std::pair{"Pick", "PickDialog/CloseButton"},
                                        {"SeePays", "PaysDialog/CloseButton"},
                                        {"MoreGames", "ReturnButton"}}) {
        shell.driver.Tap(std::string("PlayBar/") + opens);
        shell.driver.Expect("TrainingModePanel", Is::Gone);
        shell.driver.Tap(closes);
        shell.driver.Until("TrainingModePanel", Is::Shown);
    }

    shell.driver.Expect("Subheading", "Tap here to maximize");
    shell.driver.Expect("ExitTrainingModeButton", Is::Gone);

    shell.driver.Tap("TrainingModePanel/Heading");
    shell.driver.Wait(0.5);
    shell.driver.Drag("TrainingModePanel/Heading", {-300, 200});
    EXPECT_NEAR(shell.driver.Find("TrainingModePanel").Position().x, home.x - 300, 1);
    shell.driver.Drag("TrainingModePanel/Heading", {600, 0});
    engine::TheWindow().SetUpright(true);
    shell.driver.Wait(0.1);
    const engine::SceneObject& panel = shell.driver.Find("TrainingModePanel");
    EXPECT_LE(panel.Position().x + panel.Size().x / 2, panel.Parent()->Size().x) << "a narrower window";
    engine::TheWindow().SetUpright(false);
    shell.driver.Wait(0.1);
    shell.driver.Expect("Subheading", "Tap here to minimize");
    shell.driver.Wait(0.5);
    shell.driver.Tap("TrainingModePanel/Heading");
    shell.driver.Wait(0.5);
    EXPECT_NEAR(shell.driver.Find("TrainingModePanel").Position().x, home.x, 1);

    shell.driver.Tap("TrainingBtn");
    shell.driver.Expect("TopBar/UsernameTxt", "Greta");
}

TEST(TrainerAndExchangedCards, TheNewHandIsJudgedAnew) {
    for (const auto& [scene, exchange] :
         {std::pair{"Jandrove_3H", "UnflipButton"}, {"Vendrake_3H", "Hand2/Swap"}}) {
        SCOPED_TRACE(scene);
        PokerShell shell(App::AppType::Lumora);
        shell.SitDown(CasinoApp::gold, scene);
        shell.driver.Tap("TrainingBtn");
        shell.Deal("Qs Qh 4c 9d 5s");
        shell.driver.Wait(2);
        EXPECT_FALSE(shell.PressDraw()) << "with nothing held";
        EXPECT_TRUE(shell.driver.Find("RedLamp/Lit").IsActive());
        shell.driver.Tap(exchange);
        shell.driver.Wait(2);
        EXPECT_FALSE(shell.driver.Find("RedLamp/Lit").IsActive());
        EXPECT_EQ(shell.driver.Text("HoldSign/Words"), "HOLD CARDS, THEN DRAW");
        EXPECT_FALSE(shell.PressDraw());
        EXPECT_TRUE(shell.PressDraw());
    }
}

TEST(TrainerInHesparn, GivesNoVerdictOnADealWithMagicCards) {
    PokerShell shell(App::AppType::Lumora);
    shell.SitDown(CasinoApp::gold, "Hesparn_3H");
    shell.driver.Tap("TrainingBtn");
    shell.driver.Wait(1);
    poker::HesparnManager::instance->debugNumberOfMagics.Force(1);
    shell.Deal(twoJacks);
    ASSERT_TRUE(shell.PressDraw());
    shell.AwaitEnd();
    poker::HesparnManager::instance->debugNumberOfMagics.Force(0);
    shell.Deal(twoJacks);
    EXPECT_FALSE(shell.PressDraw()) << "with nothing held";
}

TEST(TrainerInSelvane, GivesNoVerdictOnADealThatHasSplit) {
    PokerShell shell(App::AppType::Lumora);
    shell.SitDown(CasinoApp::gold, "Selvane_3H");
    shell.driver.Tap("TrainingBtn");
    shell.driver.Wait(1);
    std::set<bool> met;
    while (met.size() < 2) {
        shell.Deal(twoJacks);
        const bool hasSplit = Instance<poker::SelvaneDealingSystem>()->GetSplitOnDeal().has_value();
        met.insert(hasSplit);
        ASSERT_EQ(shell.PressDraw(), hasSplit) << "with nothing held";
        if (!hasSplit) {
            shell.TapCards({1, 3});
            shell.PressDraw();
        }
        shell.AwaitEnd();
    }
}

}  // namespace
