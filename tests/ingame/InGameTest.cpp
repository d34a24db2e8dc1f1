// The shell around a keno game on a phone, with the real service behind it.
#include <gmock/gmock.h>

#include "Table.h"
#include "engine/devices/DeviceNetwork.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Touchable.h"
#include "foundation/dialogs/AlertPanel.h"
#include "foundation/ports/LobbyForms.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoPickScreen.h"
#include "panels/UserInfoInterface.h"
#include "webclient/CreditsInPlay.h"
#include "webclient/Persistence.h"
#include "webclient/PlayerPointsAPI.h"

using namespace casino;
using engine::Is;

namespace {

using Member = CasinoApp::Member;
constexpr Member gold = CasinoApp::gold, silver = CasinoApp::silver, basic = CasinoApp::basic;

class InGame : public testing::Test {
protected:
    void Enter(const Member& member) {
        table.SignIn(member);
        table.Enter();
    }
    int Balance(const Member& member) const { return table.service.Account(member.nickname)["balance"]; }
    static int Credits() { return Table::Number("Credits/Number"); }

    Table table;
    engine::Driver& driver = table.app.driver;
};

class PostedRounds : public InGame, public testing::WithParamInterface<Member> {};

TEST_P(PostedRounds, TheScreenAndTheServicesBookAgree) {
    const int balance = Balance(GetParam());
    Enter(GetParam());
    const int points = Table::Number("PlayersClubTotalTxt");
    for (int round = 0; round < 10; ++round) table.PlayRound();

    const auto rounds = table.service.Rounds(GetParam().nickname);
    ASSERT_EQ(rounds.size(), 10u);
    for (const auto& round : rounds) EXPECT_EQ(round["bet"], 1);
    EXPECT_EQ(rounds.back()["deal"], Persistence::Session().dealnum);
    EXPECT_EQ(Credits(), Balance(GetParam()));
    if (GetParam().nickname == gold.nickname)
        EXPECT_EQ(Table::Number("DailyScore"), Balance(GetParam()) - balance);
    else
        driver.Expect("DailyScore", "Your Score: Upgrade");
    EXPECT_EQ(Table::Number("PlayersClubTotalTxt"), points + 10);
}

INSTANTIATE_TEST_SUITE_P(, PostedRounds, testing::Values(gold, silver),
                         [](const auto& info) { return std::string(info.param.nickname); });

TEST_F(InGame, OthersPlayForThemselvesAndGuestsAreInvitedToJoin) {
    const auto playsOnLocalCredits = [&] {
        table.Enter();
        int credits = 10'000;
        for (int round = 0; round < 3; ++round) {
            EXPECT_EQ(Credits(), credits);
            table.PlayRound();
            credits += keno::KenoGame::instance->GetWinnings() - 1;
        }
        EXPECT_EQ(Credits(), credits);
        table.GoHome();
    };
    table.SignIn(basic);
    playsOnLocalCredits();
    EXPECT_TRUE(table.service.Rounds(basic.nickname).empty());

    UserAPI::LogOut();
    UserAPI::RequestVirtualLogin();
    driver.Until(APIInterface::HasAccount);
    playsOnLocalCredits();
    EXPECT_EQ(RoundFollowUp::GetTotalHandsDealtAsAnon(), 3);

    engine::ThePreferences().SetInt("totalHandsPlayedAnon", 100);
    table.Enter();
    const auto isInvited = [] { return AlertPanel::Open(); };
    for (int round = 0; round < 100 && !isInvited(); ++round) table.PlayRound();
    ASSERT_TRUE(isInvited());
    EXPECT_GT(keno::KenoGame::instance->GetWinnings(), 0) << "a bad moment to ask";
    driver.Until("Alert/Title", "Please sign up");
    EXPECT_EQ(RoundFollowUp::GetTotalHandsDealtAsAnon(), 0);
    driver.Tap("GetStartedButton");
    table.WaitForLoader();
    EXPECT_EQ(engine::TheScenes().Active(), App::MotherScene());
}

TEST_F(InGame, AGoldMemberPlaysOnWithoutTheService) {
    Enter(gold);
    table.PlayRound();
    table.BeginRound();
    table.service.Stop();
    table.FinishRound();
    driver.Until("Alert/Status", "You are playing offline.");
    driver.Tap("ConfirmButton");
    EXPECT_EQ(Credits(), 10'000);
    driver.Expect("DailyScore", "Your Score: Offline");
    table.PlayRound();
    driver.Expect("DailyScore", "Your Score: Offline");
    EXPECT_EQ(Persistence::Rounds().size(), 1u) << "the one that was begun on the balance";

    table.service.Start();
    driver.Until([] { return Connection::IsConnected() && APIInterface::IsSessionValid(); });
    driver.Until([&] { return Credits() == Balance(gold); }, "the credits of the service's book");
    const size_t posted = table.service.Rounds(gold.nickname).size();
    table.PlayRound();
    EXPECT_EQ(table.service.Rounds(gold.nickname).size(), posted + 1);
    EXPECT_EQ(Credits(), Balance(gold));
    EXPECT_EQ(Table::Number("DailyScore"), Balance(gold) - 10'000);
}

TEST_F(InGame, WhoeverSitsDownBeforeTheFirstAnswerPlaysOnTheirBalance) {
    table.service.Change(gold.nickname, {{"balance", 7'000}});
    table.SignIn(gold);
    table.app.SwitchOff();
    table.service.BeSlow(std::chrono::seconds(4), {.path = "users/login/", .next = 1});
    table.app.SwitchOn();
    table.app.AwaitLobby();
    driver.Until(Connection::IsConnected, "the service");
    EXPECT_FALSE(APIInterface::UserValid());
    table.Enter();
    EXPECT_EQ(Credits(), 7'000);
}

TEST_F(InGame, AServiceThatGoesWhileTheTableOpensIsTalkedOfOnce) {
    table.SignIn(gold);
    Loader::LoadGame(Game::KenoClassic);
    table.service.Stop();
    driver.Until("Alert/Status", Is::Shown);
    driver.Expect("Alert/Status", "You are playing offline.");
    driver.Tap("ConfirmButton");
    driver.Wait(5);
    EXPECT_FALSE(AlertPanel::Open());
}

TEST_F(InGame, OthersAreSeenOutWhenTheServiceIsGone) {
    for (const Member& member : {silver, basic}) {
        Enter(member);
        table.BeginRound();
        table.service.Stop();
        table.FinishRound();
        driver.Until("Alert/Status", Is::Shown);
        EXPECT_THAT(driver.Text("Alert/Status"), testing::HasSubstr("only available to GOLD members"));
        driver.Tap("ConfirmButton");
        table.WaitForLoader();
        EXPECT_EQ(engine::TheScenes().Active(), App::MotherScene());
        table.service.Start();
        driver.Until(Connection::IsConnected);
        UserAPI::LogOut();
    }
}

TEST_F(InGame, WhoeverIsStillThereWhenTheServiceReturnsPlaysOn) {
    for (const Member& member : {gold, silver, basic}) {
        SCOPED_TRACE(member.nickname);
        Enter(member);
        table.PlayRound();
        table.service.Stop();
        driver.Until("Alert/Status", Is::Shown);
        table.service.Start();
        driver.Until("Alert/Status", Is::Gone);
        table.PlayRound();
        EXPECT_EQ(engine::TheScenes().Active(), "ClassicKeno");
        if (APIInterface::IsSessionValid()) {
            EXPECT_EQ(Credits(), Balance(member));
        }
        table.app.GoHome();
        UserAPI::LogOut();
    }
}

TEST_F(InGame, WhoseMembershipEndsIsToldWhyTheCreditsChange) {
    Enter(gold);
    const auto becomes = [&](const char* level) {
        table.service.Change(gold.nickname, {{"level", level}});
        UserAPI::PostUserDetailsRequest();
        driver.Until([&] { return APIInterface::GetUser().accountLevel == level; });
    };
    for (const bool losesLine : {false, true}) {
        table.BeginRound();
        becomes("b");
        EXPECT_FALSE(AlertPanel::Open()) << "the round ends on the balance";
        if (losesLine) {
            table.service.Stop();
            driver.Until(Connection::IsOffline);
        }
        table.FinishRound();
        driver.Wait(0.2);
        if (losesLine) table.service.Start();
        driver.Until("Alert/Status", "Your gold membership has ended. You now play on free credits.");
        EXPECT_EQ(Credits(), 10'000);
        becomes("s");
        driver.Until("Alert/Status", Is::Gone);
        driver.Until([&] { return Credits() == Balance(gold); }, "the credits of the service's book");
        becomes("g");
    }
}

TEST_F(InGame, ANetworkThatComesBackWithinTheRoundWasNeverAway) {
    Enter(silver);
    table.PlayRound();
    const int64_t session = Persistence::Session().sessionid;
    table.BeginRound();
    for (const bool isThere : {false, true, false, true}) {
        engine::TheNetwork().isPluggedIn = isThere;
        Connection::CheckNetwork(false);
        driver.Until([&] { return Connection::IsConnected() == isThere; });
    }
    table.FinishRound();
    driver.Wait(1);
    EXPECT_FALSE(AlertPanel::Open());
    EXPECT_EQ(Persistence::Session().sessionid, session);
    EXPECT_EQ(table.service.Rounds(silver.nickname).size(), 2u);
    EXPECT_EQ(Credits(), Balance(silver));
}

TEST_F(InGame, PracticeIsNotPosted) {
    Enter(gold);
    table.BeginRound();
    driver.Tap("TrainingBtn");
    driver.Until("Alert/Status", "Please finish your hand to use this feature.");
    driver.Tap("ConfirmButton");
    table.FinishRound();

    driver.Tap("TrainingBtn");
    driver.Expect("TrainingMark", Is::Shown);
    const int score = Table::Number("DailyScore");
    table.PlayRound();
    EXPECT_EQ(table.service.Rounds(gold.nickname).size(), 1u);
    EXPECT_EQ(Table::Number("DailyScore"), score);
    driver.Tap("TrainingBtn");
    driver.Expect("TrainingMark", Is::Gone);
    table.PlayRound();
    EXPECT_EQ(table.service.Rounds(gold.nickname).size(), 2u);
    EXPECT_EQ(Credits(), Balance(gold));
}

struct Lobby : public engine::Living, LobbyForms, PlayersClub {
    std::vector<LoginInterfaceType> opened;

    Lobby() {
        LobbyForms::instance = this;
        PlayersClub::instance = this;
    }
    void OpenLoginInterface(LoginInterfaceType type) override { opened.push_back(type); }
    bool IsOpen(LoginInterfaceType) const override { return false; }
    void OpenSignInSelection() override {}
    void OpenPhotoCrop() override {}
    std::optional<int> NextRedeemable() const override { return 4'821; }
    bool HasReviewed() const override { return false; }
    void ShowRedeemables() override {}
};

// Everything that a finger can press lies on the screen, and nothing lies over something else.
class Fitting : public testing::TestWithParam<int> {};

TEST_P(Fitting, NothingIsCutOffOrOverlaps) {
    Table table(GetParam(), 720);
    Lobby lobby;
    table.SignIn(gold);
    table.service.Change(gold.nickname, {{"nickname", "WanderingWillow"}, {"points", 123'456}});
    UserAPI::PostUserDetailsRequest();
    table.app.driver.drawsAll = true;
    table.Enter();
    UserInfoInterface::instance->UpdateDailyScore(-123'456);
    table.app.driver.Wait(1);

    const float width = engine::TheWorld().screenSize.x;
    std::vector<engine::Rect> places;
    for (const auto& root : engine::TheWorld().Outermost())
        for (const auto* touchable : root->GetAll<engine::Touchable>(false))
            places.push_back(touchable->Object().ScreenArea());
    for (const char* name : {"Glass", "DailyScore", "PlayersClubTotalTxt", "UsernameTxt", "MemberBadge"})
        if (const auto& object = engine::Driver::Find(name); object.IsActive())
            places.push_back(object.ScreenArea());
    ASSERT_GT(places.size(), 90u);
    for (size_t one = 0; one < places.size(); ++one) {
        const engine::Rect& area = places[one];
        EXPECT_TRUE(area.x >= 0 && area.y >= 0 && area.Right() <= width && area.Bottom() <= 720) << one;
        for (size_t other = 0; other < one; ++other)
            EXPECT_FALSE(area.Grown(-0.1f).Overlaps(places[other])) << one << " and " << other;
    }
    EXPECT_GT(engine::Driver::Find("Spot1").ScreenArea().w, 57) << "too small for a finger";
}

INSTANTIATE_TEST_SUITE_P(, Fitting, testing::Values(1080, 1280, 1440, 1600),
                         testing::PrintToStringParamName());

TEST_F(InGame, ADeveloperForcesDrawsBetweenRoundsOnlyAndAsLongAsTheRightLasts) {
    table.service.Change(gold.nickname, {{"dev", 1}});
    Enter(gold);
    table.BeginRound();
    UserAPI::PostUserDetailsRequest();
    driver.Wait(0.5);
    driver.Expect("PlayBar/Pick", Is::Gone);
    table.FinishRound();

    const auto force = [&] {
        for (const char* button : {"PlayBar/Pick", "Pick7", "PickDialog/CloseButton"}) driver.Tap(button);
        EXPECT_TRUE(keno::KenoPickScreen::HasPicks());
    };
    driver.Tap("TrainingBtn");
    force();
    driver.Tap("TrainingBtn");
    EXPECT_FALSE(keno::KenoPickScreen::HasPicks()) << "what is forced in practice stays there";
    force();
    table.service.Change(gold.nickname, {{"dev", 0}});
    UserAPI::PostUserDetailsRequest();
    driver.Until("PlayBar/Pick", Is::Gone);
    EXPECT_FALSE(keno::KenoPickScreen::HasPicks());
}

TEST_F(InGame, ABetStaysWithTheBalanceThatItWasSetOn) {
    const auto practise = [] { InGameUIManager::instance->OnTrainingModeButtonPressed(); };
    const auto play = [&](const Member& member) {
        UserAPI::LogOut();
        driver.Wait(0.2);
        table.SignIn(member);
        driver.Until([] { return !CreditsInPlay::AreFree(); }, "the member's balance");
    };
    const auto loseLine = [&] {
        table.service.Stop();
        driver.Until(AlertPanel::Open, "the news that the line is lost");
        driver.Key("Escape");
    };
    const auto findLine = [&] {
        table.service.Start();
        driver.Until([] { return !CreditsInPlay::AreFree(); }, "the member's balance");
    };
    const struct {
        const char* credits;
        std::function<void()> begin, end;
    } others[]{{"practice", practise, practise},
               {"free", loseLine, findLine},
               {"free and practice",
                [&] {
                    loseLine();
                    practise();
                },
                [&] {
                    practise();
                    driver.Tap("BetOne");
                    findLine();
                }},
               {"another member's", [&] { play(silver); }, [&] { play(gold); }}};
    const auto bet = [] { return keno::KenoBettingSystem::instance->GetTotalBet(); };
    const auto openBoards = [&](const char* scene) {
        Loader::LoadGameFamily(scene);
        table.WaitForLoader();
    };
    table.SignIn(gold);
    for (const Game game : {Game::KenoClassic, Game::KorvelleKeno, Game::ZPKeno, Game::OBClassicKeno}) {
        table.Enter(game);
        if (game == Game::OBClassicKeno) openBoards("OBClassic_3");
        for (const auto& [credits, begin, end] : others) {
            SCOPED_TRACE(NameOf(game) + " and " + credits + " credits");
            const int own = bet();
            begin();
            driver.Tap("BetMax");
            end();
            EXPECT_EQ(bet(), own);
            driver.Tap("BetOne");
        }
    }
    practise();
    openBoards("OBClassic_5");
    driver.Tap("BetMax");
    practise();
    EXPECT_EQ(bet(), 1) << "a table that was opened in practice";
}

TEST_F(InGame, StartWarnsBeforeItErasesWhatWasMarkedInPractice) {
    const auto markCard = [&](const char* card) {
        for (const char* button : {card, "BetOne", "QuickPick"}) driver.Tap(button);
    };
    table.SignIn(gold);
    table.Enter(Game::KorvelleKeno);
    markCard("Card1");
    InGameUIManager::instance->OnTrainingModeButtonPressed();
    markCard("Card2");
    InGameUIManager::instance->OnTrainingModeButtonPressed();
    driver.Until("Nag", "START ERASES CARDS WITHOUT A BET");
}

TEST_F(InGame, WhoeverPlaysIsNotIdle) {
    table.Enter();
    const auto waitMinutes = [&](int minutes) {
        for (; minutes > 0; --minutes) table.app.driver.Frame(60);
        driver.Wait(1);
        table.WaitForLoader();
    };
    waitMinutes(50);
    table.PlayRound();
    waitMinutes(50);
    EXPECT_EQ(engine::TheScenes().Active(), "ClassicKeno");
    waitMinutes(11);
    EXPECT_EQ(engine::TheScenes().Active(), App::MotherScene());
}

TEST_F(InGame, TheBarFollowsThePlayer) {
    Lobby lobby;
    table.Enter();
    driver.Expect("Glass", "Keno Classic");
    driver.Expect("UserInfoGroup", Is::Gone);
    driver.Tap("SignInBtn");
    table.WaitForLoader();
    EXPECT_EQ(lobby.opened, std::vector{LobbyForms::LoginInterfaceType::Login});

    table.Enter();
    table.SignIn(gold);
    driver.Expect("UsernameTxt", gold.nickname);
    driver.Expect("GoldBadge", Is::Shown);
    driver.Expect("AnonButtonGroup", Is::Gone);
    driver.Expect("NextRedeemableBtn", "4,821");
    driver.Until([&] { return Credits() == Balance(gold) && APIInterface::IsSessionValid(); },
                 "the member's own credits");
    table.PlayRound();
    driver.Expect("NextRedeemableBtn", "REDEEM!");

    UserAPI::LogOut();
    driver.Wait(0.2);
    driver.Expect("SignUpBtn", Is::Alive);
    EXPECT_EQ(Credits(), 10'000) << "a guest must not see what the member has";
}

}  // namespace
