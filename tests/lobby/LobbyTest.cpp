// The lobby as players use it, with the operator's service behind it.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/devices/DeviceBrowser.h"
#include "engine/devices/DeviceClock.h"
#include "engine/devices/DeviceNetwork.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Clipboard.h"
#include "engine/ui/Input.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "foundation/Settings.h"
#include "foundation/bundles/AssetBundleManager.h"
#include "foundation/bundles/BundlePathHelper.h"
#include "foundation/catalogue/Catalogue.h"
#include "foundation/dialogs/AlertPanel.h"
#include "lobby/Mother.h"
#include "lobby/account/LoginInterface.h"
#include "lobby/games/GameLoader.h"
#include "services/links/OpenURLHandler.h"
#include "support/CasinoApp.h"
#include "webclient/APIInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/Persistence.h"
#include "webclient/PublicConstants.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

using namespace casino;
using engine::Is;
using testing::EndsWith;
using testing::StartsWith;

namespace {

class LobbyTest : public testing::Test {
protected:
    CasinoApp app;
    RunningService& service = app.service;
    engine::Driver& driver = app.driver;

    void SetUp() override { AwaitLobby(); }

    void AwaitLobby() { driver.Until("PlayNow", Is::Alive); }
    void Write(const std::string& field, const std::string& text) {
        driver.Tap(field);
        driver.Key("Ctrl+a");
        driver.Key("Backspace");
        if (!text.empty()) driver.Type(text);
    }
    void SignIn(const std::string& name, const std::string& password) {
        driver.Tap("LoginBtn");
        driver.Tap("LoginEmailBtn");
        Write("LoginInterface/EmailField", name);
        Write("LoginInterface/PasswordField", password);
        driver.Key("Return");
    }
    // What a field says is wrong with its text.
    std::string Complaint(const std::string& field) { return driver.Text(field + "/Error"); }
};

TEST_F(LobbyTest, AGuestPlaysAtOnceAndIsInvitedToMore) {
    driver.Tap("PlayNow");
    driver.Until("HomeBtn", Is::Alive);
    EXPECT_EQ(engine::TheScenes().Active(), "ClassicKeno");
    driver.Tap("HomeBtn");
    AwaitLobby();

    driver.Tap("GamesBtn");
    driver.Tap("Faldorn Keno");
    driver.Until("Alert/Title", "Sign up required");
    EXPECT_THAT(driver.Text("Alert/Status"),
                EndsWith(fmt::format("{} official keno games with unlimited credits and hands at no cost.",
                                     GameManagementInterface::CountNonGoldGames())));
    driver.Tap("'GET STARTED'");
    driver.Until("SignUpInterface", Is::Shown);
    driver.Key("Escape");
    driver.Until("SignUpInterface", Is::Gone);
    driver.Key("Escape");
    driver.Until("PlayNow", Is::Alive);
}

TEST_F(LobbyTest, WithoutAConnectionNothingPromisesAGuestFreePlay) {
    const std::string promise = driver.Text("GuestHint");
    engine::TheNetwork().isPluggedIn = false;
    driver.Until("GuestHint", "No connection just now");
    engine::TheNetwork().isPluggedIn = true;
    driver.Until("GuestHint", promise);
}

TEST_F(LobbyTest, APressLooksAgainBeforeItCallsAnybodyOffline) {
    const auto loseTheLine = [&] {
        service.Behave();
        service.BeSlow(std::chrono::seconds(60), {.path = "site/connectiontest/"});
        driver.Until("GuestHint", "No connection just now");
    };
    // The check that is on its way is lost, and ends seconds later.
    const auto findItAgain = [&] {
        driver.Wait(1);
        service.Behave();
        service.BeSlow(std::chrono::seconds(2), {.path = "site/connectiontest/"});
        driver.Expect("GuestHint", "No connection just now");
    };
    loseTheLine();
    driver.Tap("PlayNow");
    driver.Until("Alert/Status", "Upgrade to GOLD to play games offline.");
    driver.Tap("Alert/ConfirmButton");
    findItAgain();
    driver.Tap("PlayNow");
    driver.Until("HomeBtn", Is::Alive);
    driver.Tap("HomeBtn");
    AwaitLobby();

    loseTheLine();
    OpenURLHandler::AttemptOpenURL(PublicConstants::BaseServerUrl(), false, false, false);
    driver.Tap("Alert/ConfirmButton");
    driver.Expect("Alert/Status", "Opening the page...");
    driver.Until("Alert/Status", "Could not connect to internet");
    driver.Tap("Alert/ConfirmButton");
    SignIn("basic@example.com", "play-basic");
    driver.Until("PasswordField/Error", "Log in failed: Your internet connection is causing a problem");
    findItAgain();
    Write("LoginInterface/PasswordField", "play-basic");
    driver.Key("Return");
    driver.Until("NameText", "Bea");
}

TEST_F(LobbyTest, TheKeyboardStaysWithTheWaysToSignIn) {
    driver.Tap("LoginBtn");
    driver.Wait(0.5);
    driver.Key("Tab");
    EXPECT_THAT(engine::TheInput().Focused()->Object().Path(), testing::HasSubstr("SignInChoice"));
}

TEST_F(LobbyTest, SigningInSaysWhatIsWrongWhereItIsWrong) {
    SignIn("", "");
    EXPECT_EQ(Complaint("EmailField"), "Log in failed: Enter a valid email");
    Write("LoginInterface/EmailField", "basic@example.com");
    driver.Tap("LoginInterface/SubmitBtn");
    EXPECT_EQ(Complaint("PasswordField"), "Log in failed: Enter a valid password");
    driver.Type("guess");
    EXPECT_THAT(driver.Text("LoginInterface"), testing::Not(testing::HasSubstr("guess")));
    driver.Key("Return");
    driver.Until("PasswordField/Error", "Log in failed: The email address or the password is wrong.");
    driver.Type("guess again");
    EXPECT_EQ(driver.Get<engine::TextField>("LoginInterface/PasswordField").Text(), "guess again")
        << "the refused one is gone";
    // Too long for its line: cut between two letters.
    service.AnswerInstead(
        R"({"success":false,"msg":"This account is locked. Please write to Frau Annelie Löwe."})",
        {.path = "users/login/", .next = 1});
    driver.Key("Tab");
    driver.Key("Return");
    driver.Until("PasswordField/Error",
                 "Log in failed: This account is locked. Please write to Frau Annelie L...");
    service.AnswerStatus(500, {.path = "users/login/", .next = 1});
    driver.Key("Return");
    driver.Until("PasswordField/Error", "Log in failed");

    // A successful attempt remembers the name.
    driver.Tap("LoginInterface/CancelBtn");
    SignIn("\tbasic@example.com ", "play-basic");  // as pasted, with blanks that nobody sees
    driver.Until("NameText", "Bea");
    driver.Expect("LoginInterface", Is::Gone);
    driver.Expect("LevelText", "Basic member");
    driver.Expect("GamesPanel", Is::Shown);
    driver.Tap("GamesPanel/Faldorn Plus Keno");
    driver.Until("Alert/Title", "GOLD EXCLUSIVE");
    driver.Tap("'GO GOLD NOW'");
    driver.Until("Product1/Redeem", Is::Shown);
    driver.Tap("LogoutButton");
    driver.Tap("LoginBtn");
    driver.Tap("LoginEmailBtn");
    EXPECT_EQ(driver.Get<engine::TextField>("EmailField").Text(), "basic@example.com");
    EXPECT_EQ(driver.Get<engine::TextField>("LoginInterface/PasswordField").Text(), "")
        << "whoever holds the device next could sign in";

    engine::TheNetwork().isPluggedIn = false;
    Write("LoginInterface/PasswordField", "play-basic");
    driver.Key("Return");
    driver.Until("PasswordField/Error", "Log in failed: Your internet connection is causing a problem");
}

TEST_F(LobbyTest, AnAnswerThatComesAfterCancelSignsNobodyIn) {
    for (const char* endpoint : {"users/login/", "users/user_id/"}) {
        SCOPED_TRACE(endpoint);
        service.BeSlow(std::chrono::seconds(3), {.path = endpoint});
        SignIn("basic@example.com", "play-basic");
        driver.Wait(1);
        driver.Tap("LoginInterface/CancelBtn");
        driver.Wait(8);
        EXPECT_FALSE(APIInterface::IsUserLoggedIn());
        EXPECT_FALSE(APIInterface::GetLoginCredentials().IsValid());
        service.Behave();
    }
}

TEST_F(LobbyTest, SigningUpMakesAMember) {
    driver.Tap("JoinBtn");
    driver.Until("SignUpInterface", Is::Shown);
    const struct {
        const char *field, *text, *complaint;
    } steps[] = {
        {"FirstNameField", "M ", "Sign up failed: Enter a valid first name"},
        {"FirstNameField", "Mo", nullptr},
        {"LastNameField", "R", "Sign up failed: Enter a valid last name"},
        {"LastNameField", "Ré", nullptr},
        {"EmailField", "mo@example", "Sign up failed: Enter a valid email"},
        {"EmailField", "silver@example.com", nullptr},
        {"UsernameField", "sixteen-letters!", "Sign up failed: Nicknames must be no more than 15 characters"},
        {"UsernameField", " fifteen-letters ", nullptr},
        {"PasswordField", "", "Sign up failed: Enter a valid password"},
        {"PasswordField", "this-is-21-characters",
         "Sign up failed: Passwords must be no more than 20 characters"},
        {"PasswordField", "This-is-20-character", nullptr},
        {"ConfirmPasswordField", "", "Sign up failed: Password fields do not match"},
        {"ConfirmPasswordField", "this-is-20-character", nullptr},
        {"PasswordField", "This-is-20-character", "Sign up failed: Password fields do not match"},
    };
    for (const auto& step : steps) {
        Write(step.field, step.text);
        if (!step.complaint) continue;
        driver.Tap("SignUpInterface/SubmitBtn");
        EXPECT_EQ(Complaint(step.field), step.complaint);
    }
    driver.Drag("SignUpInterface/PasswordField", {-150, 0});  // to mark the old one, from its end
    driver.Type("this-is-20-character");
    driver.Tap("ConfirmPasswordField");
    driver.Type("this-is-20-character");
    EXPECT_THAT(driver.Text("SignUpInterface"), testing::Not(testing::HasSubstr("this-is")))
        << "a password that anybody can read";
    driver.Tap("SignUpInterface/SubmitBtn");
    driver.Expect("SignUpInterface/UserMessage",
                  "Sign up failed: Please read and accept the terms and conditions");
    driver.Tap("TermsToggle");
    service.AnswerStatus(500, {.path = "users/join/", .next = 1});
    driver.Key("Return");
    driver.Until("SignUpInterface/UserMessage", "Sign up failed");
    driver.Key("Return");
    driver.Until("SignUpInterface/EmailField/Error", "This email has already been registered");
    Write("SignUpInterface/EmailField", "mo+keno@example.online ");
    Write("UsernameField", "Silas");
    driver.Tap("SignUpInterface/SubmitBtn");
    driver.Until("UsernameField/Error", "This nickname is already in use");
    Write("UsernameField", "Mo");
    Write("ReferralField", "99");
    driver.Tap("SignUpInterface/SubmitBtn");
    driver.Until("SignUpInterface/UserMessage", "Sign up failed: No member has this referral code");
    const std::string code = service.Account("Silas")["id"].dump();
    engine::SetClipboardText(service.Address() + "?u=" + code + "&from=2");
    driver.Tap("ReferralField");
    for (int pastes = 0; pastes < 2; ++pastes) {
        driver.Key("Ctrl+v");
        driver.Expect("ReferralField/Shown", code);
    }
    driver.Tap("SignUpInterface/SubmitBtn");
    driver.Until("NameText", "Mo");
    driver.Expect("SignUpInterface", Is::Gone);
    EXPECT_EQ(service.Account("Mo")["level"], "b");
    EXPECT_EQ(service.Account("Mo")["referrer"], service.Account("Silas")["id"]);

    // A link to sign up is of no use to a member.
    LobbyForms::OpenInLobby(LobbyForms::LoginInterfaceType::SignUp);
    driver.Expect("SignUpInterface", Is::Gone);

    UserAPI::LogOut();
    driver.Tap("LoginBtn");
    driver.Tap("LoginEmailBtn");
    EXPECT_EQ(driver.Get<engine::TextField>("LoginInterface/EmailField").Text(), "mo+keno@example.online");
    driver.Tap("LoginInterface/SignUpBtn");
    EXPECT_FALSE(driver.Get<engine::Toggle>("TermsToggle").IsOn()) << "accepted by somebody else";
}

TEST_F(LobbyTest, AnUnconfirmedMemberCanMendTheirAddress) {
    SignIn("new@example.com", "play-new");
    driver.Until("'My email address is incorrect'", Is::Alive);
    driver.Tap("'My email address is incorrect'");
    Write("UpdatedEmailField", "new@example.com");
    driver.Key("Return");
    EXPECT_EQ(Complaint("UpdatedEmailField"), "Please enter a different email address.");
    // Whoever leaves the form is told again why no game opens.
    driver.Key("Escape");
    driver.Until("'My email address is incorrect'", Is::Alive);
    driver.Tap("'My email address is incorrect'");
    Write("UpdatedEmailField", " nell@example.com");
    service.AnswerStatus(504, {.path = "users/email/", .next = 1});
    driver.Key("Return");
    driver.Until("UpdateEmailInterface/UserMessage", "The service did not answer. Please try again.");
    driver.Tap("UpdatedEmailField");
    driver.Key("Return");
    driver.Until("Alert/Status", "Your email has been updated successfully.");
    driver.Tap("Alert/ConfirmButton");
    driver.Until("UpdateEmailInterface", Is::Gone);
    EXPECT_EQ(service.Account("Nell")["email"], "nell@example.com");
    EXPECT_EQ(service.Account("Nell")["emailconfirmed"], 1);
    EXPECT_EQ(APIInterface::GetLoginCredentials().username, "nell@example.com");
}

TEST_F(LobbyTest, TheFormForAnotherAddressStaysUntilThePlayerIsDone) {
    SignIn("new@example.com", "play-new");
    driver.Until("'My email address is incorrect'", Is::Alive);
    driver.Tap("'My email address is incorrect'");
    Write("UpdatedEmailField", "nell@exam");
    // As on every return from another window.
    UserAPI::PostUserDetailsRequest();
    driver.Wait(1);
    driver.Expect("Alert/Status", Is::Gone);
    EXPECT_EQ(driver.Get<engine::TextField>("UpdatedEmailField").Text(), "nell@exam");
    driver.Key("Escape");
    driver.Until("'My email address is incorrect'", Is::Alive);
}

TEST_F(LobbyTest, SigningOutLeavesNothingOfAnUnconfirmedAccount) {
    SignIn("new@example.com", "play-new");
    driver.Until("'My email address is incorrect'", Is::Alive);
    driver.Tap("'My email address is incorrect'");
    driver.Tap("UpdateEmailInterface/SignOutBtn");
    driver.Wait(1);
    driver.Expect("UpdateEmailInterface", Is::Gone);

    SignIn("new@example.com", "play-new");
    driver.Until("'My email address is incorrect'", Is::Alive);
    UserAPI::LogOut();
    driver.Wait(1);
    driver.Expect("Alert/ConfirmButton", Is::Gone);

    SignIn("new@example.com", "play-new");
    driver.Until("'My email address is incorrect'", Is::Alive);
    service.SignOut("Nell");
    driver.Tap("Alert/ConfirmButton");
    driver.Wait(2);
    driver.Expect("Alert/ConfirmButton", Is::Alive);
}

TEST_F(LobbyTest, TheOperatorSaysWhoPlaysWhat) {
    const int classic = 113, faldorn = 100, zorvath = 131;
    const auto expectBadge = [&](const std::string& game, bool isGold) {
        EXPECT_EQ(driver.Find("GamesPanel/" + game).Need("GoldImg").IsActive(), isGold) << game;
    };
    driver.Tap("GamesBtn");
    expectBadge("Zorvath Keno", true);
    expectBadge("Faldorn Keno", false);

    // Both lists come whole each time; a game that is in both is for gold members, and shows only in the list
    // of gold exclusives.
    APIInterface::NotifyGameAvailability({zorvath, faldorn}, {classic, faldorn});
    driver.Expect("GamesPanel/Zorvath Keno", Is::Gone);
    driver.Expect("GamesPanel/Faldorn Keno", Is::Gone);
    expectBadge("Keno Classic", true);
    expectBadge("Yselde", false);
    driver.Tap("BackBtn");
    driver.Tap("GoldExclusivesBtn");
    driver.Expect("GoldExclusivesPanel/Faldorn Keno", Is::Shown);
    driver.Expect("GoldExclusivesPanel/Zorvath Keno", Is::Gone);

    // Developers see what is hidden.
    UserDetailsResponse developer = Persistence::UserDetails();
    developer.success = developer.dev = true;
    Persistence::SetUserDetails(developer);
    UserAPI::onLogin.Raise();
    EXPECT_TRUE(driver.Find("GamesPanel/Zorvath Keno").IsSwitchedOn());

    APIInterface::NotifyGameAvailability({}, {});
    driver.Tap("BackBtn");
    driver.Tap("GoldExclusivesBtn");
    driver.Expect("NoGoldGames", Is::Shown);
    EXPECT_EQ(GameManagementInterface::CountNonGoldGames(), std::ssize(KenoCatalogue()));
}

TEST_F(LobbyTest, AnAppThatMustBeUpdatedSaysSoAtItsStart) {
    service.AnswerInstead(
        R"({"success": true, "isCritical": true, "prompt": true, "upgradeUrl": "https://store.example/app"})",
        {.path = "version/"});
    app.SwitchOff();
    app.SwitchOn();
    driver.Until("'Go to Google Play Store'", Is::Alive);
}

TEST_F(LobbyTest, AHiddenGameStaysHiddenWhenTheAppStartsWithoutTheService) {
    const int nesbryn = 111;
    APIInterface::NotifyGameAvailability({nesbryn}, {});
    app.SwitchOff();
    service.Stop();
    app.SwitchOn();
    AwaitLobby();
    driver.Tap("GamesBtn");
    driver.Expect("GamesPanel/Faldorn Keno", Is::Shown);
    driver.Expect("GamesPanel/Nesbryn Keno", Is::Gone);
    UserAPI::LogOut();
    driver.Wait(0.5);
    driver.Expect("GamesPanel/Faldorn Keno", Is::Shown);
    driver.Expect("GamesPanel/Nesbryn Keno", Is::Gone);
}

TEST_F(LobbyTest, WhoMayPlayWhat) {
    const std::string silent = "", signUp = "Please sign up for a free Kestrava account to play this game.",
                      signUpForOthers = "Please sign up for a free Kestrava account.",
                      upgrade = "Upgrade to gold now", offline = "Upgrade to GOLD to play games offline.",
                      network = "It appears your network connection could be causing a problem.";
    const Game free = Game::KenoClassic, other = Game::HalbrekKeno, gold = Game::YseldeKeno;
    const struct {
        const char* level;
        bool isConfirmed;
        Game game;
        bool isConnected, mayPlay;
        std::string alert;
    } cases[] = {
        {"g", true, gold, true, true, silent},     {"g", true, other, false, true, silent},
        {"g", false, free, true, false, silent},   {"s", false, free, true, false, silent},
        {"g", false, free, false, false, network}, {"s", false, free, false, false, network},
        {"s", true, gold, true, false, upgrade},   {"b", true, gold, false, false, upgrade},
        {"b", true, other, true, true, silent},    {"s", true, other, false, false, offline},
        {"", false, free, true, true, silent},     {"", false, free, false, false, offline},
        {"", false, other, true, false, signUp},   {"", false, gold, false, false, signUpForOthers},
    };
    for (const auto& it : cases) {
        SCOPED_TRACE(fmt::format("level {}, {}, connected {}", it.level, NameOf(it.game), it.isConnected));
        UserDetailsResponse user;
        user.success = true;
        user.lmid = 7;
        user.accountLevel = it.level;
        user.emailConfirmed = it.isConfirmed;
        Persistence::SetUserDetails(user);
        engine::TheNetwork().isPluggedIn = it.isConnected;
        driver.Until([&] { return Connection::IsConnected() == it.isConnected; }, "the connection");
        EXPECT_EQ(GameLoader::IsPlayValid(*AppConfig::FindGame(it.game)), it.mayPlay);
        driver.Frame();
        EXPECT_EQ(AlertPanel::instance->Active(), !it.alert.empty());
        if (!AlertPanel::instance->Active()) continue;
        EXPECT_THAT(driver.Text("Alert/Status"), StartsWith(it.alert));
        driver.Key("Escape");
        driver.Frame();
    }
}

TEST_F(LobbyTest, TheInvitationToGoGoldGoesFromWhoHasDoneSoOnAnotherDevice) {
    app.SignIn(CasinoApp::basic);
    driver.Wait(1);
    service.Change("Bea", {{"level", "g"}});
    GameLoader::LoadGame(Game::YseldeKeno);
    driver.Expect("Alert/Status", AlertPanel::upgradeToGold);
    driver.Until("Alert/Status", Is::Gone);
    GameLoader::LoadGame(Game::YseldeKeno);
    driver.Until([] { return engine::TheScenes().Active() == "YseldeKeno"; }, "the game");
}

TEST_F(LobbyTest, GoldMembersPlayOnWithoutANetwork) {
    SignIn("gold@example.com", "play-gold");
    driver.Until("NameText", "Greta");
    engine::TheNetwork().isPluggedIn = false;
    driver.Tap("GamesPanel/Halbrek Keno");
    driver.Until("Alert/Status", "Please connect to the internet to download new games.");
    driver.Tap("Alert/ConfirmButton");
    driver.Tap("GamesPanel/Keno Classic");
    driver.Until([] { return engine::TheScenes().Active() == "ClassicKeno"; }, "the game");
}

TEST_F(LobbyTest, ATabletIsAtHomeAmongTheGames) {
    driver.Open("MotherKeno");
    driver.Until("GamesPanel", Is::Shown);
    Mother::instance->ChangeMenuTab(Mother::MenuTab::Gold);
    driver.Expect("GamesPanel", Is::Gone);
    Mother::instance->ChangeMenuTab(Mother::MenuTab::None);
    driver.Expect("GamesPanel", Is::Shown);
    EXPECT_EQ(Mother::instance->ActiveMenuTab(), Mother::MenuTab::Games);
}

TEST_F(LobbyTest, NewsLeavesTheListOfGamesWhereItIs) {
    app.SignIn(CasinoApp::gold);
    driver.Until("GamesPanel", Is::Shown);
    driver.Wait(1);
    driver.Drag("GamesPanel/ScrollView", {0, -200});
    driver.Wait(5);  // A long list glides on for a while.
    const auto& list = driver.Get<engine::ScrollView>("GamesPanel/ScrollView");
    const float offset = list.Offset();
    EXPECT_GT(offset, 100);
    UserAPI::PostUserDetailsRequest();
    AssetBundleManager::OnManifestRetrieved.Raise();  // which takes a while on a slow line
    driver.Wait(1);
    EXPECT_EQ(list.Offset(), offset);

    // Before the download, the app asks again what the content host has.
    service.DropReplies({.path = "/" + BundlePathHelper::FolderStructure() + "/zpkeno"});
    driver.Tap("GamesPanel/ZP Keno");
    driver.Until("Alert/Status", "Error occurred whilst downloading game.");
    driver.Tap("Alert/ConfirmButton");
    driver.Wait(6);
    EXPECT_EQ(list.Offset(), offset);
}

// The operator's day begins on a full hour of the player's clock. Apps do not all ask at once: one that was
// started 50 seconds after a full minute does so 50 seconds after the hour.
TEST_F(LobbyTest, ALobbyThatIsLeftOpenAsksForItsNewsAndForThePlayerWithEachHour) {
    constexpr std::chrono::seconds hour(3600), start(35 * 60 + 50);
    app.SwitchOff();
    engine::DeviceClock::Pass(hour - engine::DeviceClock::Now().time_since_epoch() % hour + start);
    app.SwitchOn();
    app.AwaitLobby();
    app.SignIn(CasinoApp::gold);
    driver.Wait(6);
    service.Change("Greta", {{"level", "b"}});
    int hits = 0;
    MotherAPI::onBigHitDownloaded.Add(Mother::instance.Get(), [&](const BigHitResponse&) { ++hits; });
    for (const auto& [minutes, news] : {std::pair(24, 0), {1, 1}, {55, 1}, {5, 2}}) {
        engine::DeviceClock::Pass(std::chrono::minutes(minutes));
        driver.Wait(6);
        EXPECT_EQ(hits, news);
        driver.Expect("LevelText", news == 0 ? "Gold member" : "Basic member");
    }
}

TEST_F(LobbyTest, OnlyTheOperatorLearnsWhoFollowsALink) {
    std::string opened;
    const auto browser = std::exchange(engine::DeviceBrowser::show, [&](const std::string& address) {
        opened = address;
        return true;
    });
    std::string question;
    const auto follow = [&](const std::string& address, bool noSuffix = false) {
        opened.clear();
        OpenURLHandler::AttemptOpenURL(address, false, false, noSuffix);
        driver.Frame();
        question = driver.Text("Alert/Status");
        driver.Tap("Alert/ConfirmButton");
        return opened;
    };
    const std::string terms = PublicConstants::GetUrl(PublicConstants::URLType::TermsConditions);
    EXPECT_EQ(follow(terms), terms + "&lmid=0&vkey=" + UserAPI::GetVkey());
    SignIn("gold@example.com", "play-gold");
    driver.Until("NameText", "Greta");
    const LoginResponse& login = UserAPI::GetLoginResponse();
    EXPECT_EQ(follow(terms), fmt::format("{}&lmid={}&token={}", terms, login.lmid, login.token));
    const std::string page = PublicConstants::BaseServerUrl() + "news";
    EXPECT_EQ(follow(page + "#top"), fmt::format("{}?lmid={}&token={}#top", page, login.lmid, login.token));
    EXPECT_EQ(follow(terms, true), terms);
    EXPECT_EQ(question, "You are about to be redirected to the Lumora web site.");
    EXPECT_EQ(follow("https://elsewhere.example/?a=b"), "https://elsewhere.example/?a=b");
    EXPECT_EQ(question, "You are about to be redirected to an external web site.");
    EXPECT_EQ(follow("file:///etc/passwd"), "");

    engine::TheNetwork().isPluggedIn = false;
    EXPECT_EQ(follow(terms), "");
    driver.Expect("Alert/Status", "Could not connect to internet");
    engine::DeviceBrowser::show = browser;
}

TEST(LoginInterfaceTest, KnowsAddressesWhenItSeesThem) {
    for (const char* good :
         {"a@example.com", "1@x.example.museum", "anna+keno@gmail.com", "anna@marsh.online", "anna@163.com",
          "o'neill@192.168.0.255", "jürgen@müller.de"})
        EXPECT_FALSE(LoginInterface::IsEmailInvalid(good)) << good;
    for (const char* bad :
         {"", "a", "a.example.com", "a@", "@example.com", "a@example", "a@.com", "a@example.",
          "a@example..com", "a b@example.com", "a@example.com\n", "a@b@example.com"})
        EXPECT_TRUE(LoginInterface::IsEmailInvalid(bad)) << bad;
}

}  // namespace
