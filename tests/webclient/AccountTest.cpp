// Guests and members against the running service: who they are, what the device remembers of them, and what
// it keeps secret.
#include <csignal>

#include <gmock/gmock.h>
#include <sys/resource.h>

#include "Device.h"
#include "engine/devices/DeviceBrowser.h"
#include "support/BytesOf.h"
#include "webclient/network/Connection.h"

using namespace casino;

namespace {

class AccountTest : public testing::Test {
protected:
    bool IsSignedIn(int player) {
        return device.Until(
            [&] { return UserAPI::IsActivelyLoggedIn() && APIInterface::GetUser().lmid == player; });
    }

    RunningService service;
    Device device{service};
};

TEST_F(AccountTest, AGuestKeepsTheirIdentityOverRestarts) {
    ASSERT_TRUE(device.Until(APIInterface::HasAccount));
    const std::string key = UserAPI::GetVkey();
    EXPECT_THAT(key,
                testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
    const int guest = APIInterface::GetUser().lmid;
    EXPECT_TRUE(APIInterface::GetUser().IsAnon());

    // A phone ends an app without asking it to close.
    device.Run(2);
    device.Kill();
    EXPECT_EQ(APIInterface::GetUser().lmid, guest) << "at once, without the service";
    EXPECT_TRUE(IsSignedIn(guest));
    EXPECT_EQ(UserAPI::GetVkey(), key);
    EXPECT_EQ(device.loader.timesInLobby, 0) << "a guest is not taken out of a game";
}

TEST_F(AccountTest, AStartWithoutTheServiceSignsInWhoeverFindsItFirst) {
    ASSERT_TRUE(device.Until(APIInterface::HasAccount));
    const int player = APIInterface::GetUser().lmid;
    service.Stop();
    device.Restart();
    device.Run(0.5);
    service.Start();
    Connection::PollNetwork();  // as a game's load does
    EXPECT_TRUE(IsSignedIn(player));
}

TEST_F(AccountTest, AMemberSignsUpIsRememberedAndSignsOut) {
    std::string refusal;
    UserAPI::onRegistrationFailed.Add(&*APIInterface::instance,
                                      [&](const std::string& reason) { refusal = reason; });
    UserAPI::PostRegistrationRequest("Greta", "Two", "gold@example.com", "Greta", "secret-word", false, false,
                                     0);
    ASSERT_TRUE(device.Until([&] { return !refusal.empty(); }));
    EXPECT_TRUE(APIInterface::GetUser().IsAnon());

    UserAPI::PostRegistrationRequest("Ann", "Other", "ann@example.com", "Annie", "secret-word", false, false,
                                     0);
    ASSERT_TRUE(device.Until([] { return APIInterface::GetUser().formattedName == "Annie"; }));
    const int ann = APIInterface::GetUser().lmid;

    service.DropReplies({.path = "users/login/", .next = 1});  // the app asks again
    device.Restart();
    EXPECT_TRUE(IsSignedIn(ann));
    const std::string token = Persistence::Login().token;

    APIInterface::AttemptLogout();
    ASSERT_TRUE(device.Until([] { return !APIInterface::IsUserLoggedIn(); }));
    device.Kill();
    device.Run(8);
    EXPECT_TRUE(APIInterface::GetUser().IsAnon());
    EXPECT_NE(Persistence::Login().lmid, ann);

    // Nothing of all that has been told to anybody else.
    for (const std::string& secret : {std::string("secret-word"), token, UserAPI::GetVkey()}) {
        EXPECT_FALSE(engine::log::Contains(secret));
        for (const char* file : {"preferences.db", "secrets.db"}) {
            const std::string bytes = BytesOf(device.home / "data" / file);
            EXPECT_FALSE(bytes.empty());
            EXPECT_EQ(bytes.find(secret), bytes.npos) << file;
        }
    }
}

TEST_F(AccountTest, WrongCredentialsAreNotRememberedAndHurtNobody) {
    ASSERT_TRUE(device.SignIn("silver@example.com", "play-silver"));
    std::vector<std::string> failures;
    UserAPI::onLoginFailed.Add(&*APIInterface::instance,
                               [&](const std::string& text) { failures.push_back(text); });
    UserAPI::PostNewLogin("silver@example.com", "wrong");
    ASSERT_TRUE(device.Until([&] { return failures.size() == 1; }));
    service.AnswerNonsense({.path = "users/login/"});
    UserAPI::PostNewLogin("basic@example.com", "play-basic");
    ASSERT_TRUE(device.Until([&] { return failures.size() == 2; }));
    EXPECT_FALSE(failures[0].empty());
    EXPECT_TRUE(failures[1].empty());
    EXPECT_EQ(APIInterface::GetLoginCredentials().password, "play-silver");
}

TEST_F(AccountTest, ARecordThatWasLostOnTheWayIsAskedForAgain) {
    service.DropReplies({.path = "users/user_id/", .next = 2});
    EXPECT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    EXPECT_TRUE(APIInterface::IsUserLoggedIn());
}

TEST_F(AccountTest, ALateRecordDoesNotTakeThePlaceOfANewerOne) {
    ASSERT_TRUE(device.SignIn("basic@example.com", "play-basic"));
    device.Run(2);
    service.BeSlow(std::chrono::seconds(2), {.path = "users/user_id/", .next = 1});
    UserAPI::PostUserDetailsRequest();
    device.Run(0.5);
    service.Change("Bea", {{"level", "g"}});
    UserAPI::PostUserDetailsRequest();
    EXPECT_TRUE(device.Until([] { return APIInterface::GetUser().IsGold(); }, 1));
    device.Run(4);
    EXPECT_TRUE(APIInterface::GetUser().IsGold());
}

TEST_F(AccountTest, GoldFromTheBrowserShowsAtAnyReturnAndOtherReturnsChangeNothing) {
    ASSERT_TRUE(device.SignIn("basic@example.com", "play-basic"));
    device.Run(2);
    int refreshes = 0;
    UserAPI::onLogin.Add(&*APIInterface::instance, [&] { ++refreshes; });
    const auto comeBack = [&] {
        engine::DeviceBrowser::OnFocus();
        device.Run(1);
    };
    comeBack();
    EXPECT_EQ(refreshes, 0);
    engine::DeviceBrowser::Open("https://example.com/");
    for (int time = 0; time < 3; ++time) comeBack();
    EXPECT_EQ(refreshes, 1);
    service.Change("Bea", {{"level", "g"}});
    comeBack();
    EXPECT_TRUE(APIInterface::GetUser().IsGold());
}

TEST_F(AccountTest, AMemberWhoStartsOfflineIsSignedInWhoeverFindsTheServiceFirst) {
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    service.Stop();
    device.Restart();
    device.Run(0.5);
    service.Start();
    // As the loader and the reconnect buttons do.
    Connection::CheckNetwork(false);
    EXPECT_TRUE(device.Until(APIInterface::UserValid, 20));
}

TEST_F(AccountTest, AMemberWhomTheServiceCannotSignInJustNowStaysAMember) {
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    const int greta = APIInterface::GetUser().lmid;
    for (const char* body : {R"({"error":"maintenance"})", R"({"success":false,"retryAfter":30})"}) {
        SCOPED_TRACE(body);
        service.AnswerInstead(body, {.path = "users/login/", .next = 1}, false);
        device.Restart();
        EXPECT_TRUE(IsSignedIn(greta));
        EXPECT_THAT(device.alerts.texts, testing::IsEmpty());
    }
}

TEST_F(AccountTest, AReplyThatComesAfterTheSignOutSignsNobodyInAgain) {
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    device.Run(2);
    service.BeSlow(std::chrono::milliseconds(1200));
    UserAPI::PostUserDetailsRequest();
    GameAPI::PostSessionRequest(113);
    UserAPI::PostLoginFromStoredCredentials();
    UserAPI::DownloadUserImage(APIInterface::GetUser().AvatarURL());
    device.Run(0.5);
    UserAPI::LogOut();
    device.Run(5);
    EXPECT_FALSE(APIInterface::IsUserLoggedIn());
    EXPECT_FALSE(APIInterface::UserValid());
    EXPECT_FALSE(APIInterface::IsSessionValid());
    EXPECT_FALSE(UserAPI::GetUserImage());
}

TEST_F(AccountTest, AMemberWhoseRecordIsLateIsSignedInWhenTheAppComesBack) {
    ASSERT_TRUE(device.Until(APIInterface::HasAccount));
    const int guest = APIInterface::GetUser().lmid;
    service.DropReplies({.path = "users/user_id/"});
    UserAPI::PostNewLogin("gold@example.com", "play-gold");
    device.Run(2);
    EXPECT_EQ(APIInterface::GetUser().lmid, guest);
    EXPECT_EQ(Persistence::Login().lmid, guest) << "nothing is posted for one under the name of the other";
    service.Behave();
    APIInterface::OnResume();
    EXPECT_TRUE(device.Until(APIInterface::IsUserLoggedIn, 1));
    EXPECT_EQ(Persistence::Login().lmid, APIInterface::GetUser().lmid);
}

TEST_F(AccountTest, ANewAddressInTheMiddleOfARenewalDoesNotHoldItUp) {
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    const std::string token = Persistence::Login().token;
    service.BeSlow(std::chrono::seconds(3), {.path = "users/login/", .next = 1});
    UserAPI::PostLoginFromStoredCredentials();
    UserAPI::UpdateUserEmail("greta@example.com");
    EXPECT_TRUE(device.Until([&] { return Persistence::Login().token != token; }, 15));
    EXPECT_EQ(APIInterface::GetLoginCredentials().username, "greta@example.com");
    EXPECT_TRUE(APIInterface::IsUserLoggedIn());
}

TEST_F(AccountTest, AMemberWithoutCredentialsStaysSignedInWithANewAddress) {
    ASSERT_TRUE(device.Until(APIInterface::HasAccount));
    const int player = APIInterface::GetUser().lmid;
    service.Change(std::to_string(player), {{"level", "b"}, {"email", "ann@example.com"}});
    UserAPI::PostUserDetailsRequest();
    ASSERT_TRUE(device.Until(APIInterface::IsUserLoggedIn));
    UserAPI::UpdateUserEmail("annie@example.com");
    device.Run(2);
    EXPECT_EQ(service.Account(std::to_string(player))["email"], "annie@example.com");
    EXPECT_EQ(APIInterface::GetUser().lmid, player);
    device.Restart();
    EXPECT_TRUE(IsSignedIn(player));
}

TEST_F(AccountTest, AMemberWhomTheDevicesKeyOpensNoMoreIsToldSo) {
    for (const bool isRefused : {false, true}) {
        SCOPED_TRACE(isRefused);
        APIInterface::OnResume();
        ASSERT_TRUE(device.Until(APIInterface::HasAccount));
        const std::string player = std::to_string(APIInterface::GetUser().lmid);
        service.Change(player, {{"level", "b"}, {"email", player + "@example.com"}});
        UserAPI::PostUserDetailsRequest();
        ASSERT_TRUE(device.Until(APIInterface::IsUserLoggedIn));
        service.Change(player, {{"devicekey", nullptr}});
        if (isRefused)
            service.AnswerInstead(R"({"success":false,"msg":"Unknown key"})", {.path = "users/vlogin/"});
        device.alerts.texts.clear();
        device.Restart();
        device.Run(5);
        EXPECT_FALSE(APIInterface::IsUserLoggedIn());
        EXPECT_THAT(device.alerts.texts,
                    testing::ElementsAre("You have been signed out. Please sign in again."));
    }
}

TEST_F(AccountTest, AGuestWhoSignsInToTheAccountOfTheirKeyIsGoneAfterASignOut) {
    ASSERT_TRUE(device.Until(APIInterface::HasAccount));
    const int player = APIInterface::GetUser().lmid;
    service.Change(
        std::to_string(player),
        {{"level", "b"}, {"email", "ann@example.com"}, {"password", service.Account("Greta")["password"]}});
    service.DropReplies({.path = "users/user_id/", .next = 1});
    ASSERT_TRUE(device.SignIn("ann@example.com", "play-gold"));
    EXPECT_TRUE(APIInterface::IsUserLoggedIn());
    UserAPI::LogOut();
    APIInterface::OnResume();
    ASSERT_TRUE(device.Until(APIInterface::HasAccount));
    EXPECT_NE(APIInterface::GetUser().lmid, player);
}

TEST_F(AccountTest, WhicheverAddressTheServiceHasBookedOpensTheAccount) {
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    const int greta = APIInterface::GetUser().lmid;
    const WhichRequests next{.path = "users/email/", .next = 1};
    const std::pair<const char*, std::function<void()>> secondTries[] = {
        {"refused", [] { UserAPI::UpdateUserEmail("silver@example.com"); }},
        {"lost",
         [&] {
             service.DropReplies(next, false);
             UserAPI::UpdateUserEmail("lost@example.com");
         }},
        {"answered before the first", [] { UserAPI::UpdateUserEmail("second@example.com"); }},
    };
    int changes = 0;
    for (const auto& [what, tryAgain] : secondTries) {
        SCOPED_TRACE(what);
        if (what == std::string("answered before the first"))
            service.BeSlow(std::chrono::seconds(3), next);
        else
            service.DropReplies(next);
        UserAPI::UpdateUserEmail(fmt::format("greta{}@example.com", ++changes));
        device.Run(0.5);
        tryAgain();
        device.Run(5);
        device.Restart();
        EXPECT_TRUE(IsSignedIn(greta));
        device.Run(2);
        EXPECT_EQ(APIInterface::GetLoginCredentials().username,
                  service.Account("Greta")["email"].get<std::string>());
        EXPECT_THAT(device.alerts.texts, testing::IsEmpty());
    }
}

TEST_F(AccountTest, AnAddressThatWasAskedForInVainOpensNobodyElsesAccount) {
    service.Change("Silas", {{"password", service.Account("Greta")["password"]}});
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    service.DropReplies({.path = "users/email/", .next = 1});
    UserAPI::UpdateUserEmail("silver@example.com");
    device.Run(1);
    service.Change("Greta", {{"email", "elsewhere@example.com"}});
    device.Restart();
    EXPECT_TRUE(device.Until([] { return !APIInterface::IsUserLoggedIn(); }));
    device.Run(10);
    EXPECT_FALSE(APIInterface::IsUserLoggedIn());
}

TEST_F(AccountTest, ASignInThatWasGivenUpComesBackNoMore) {
    ASSERT_TRUE(device.Until(APIInterface::HasAccount));
    service.DropReplies({.path = "users/user_id/", .next = 1});
    UserAPI::PostNewLogin("gold@example.com", "play-gold");
    device.Run(1);
    UserAPI::PostNewLogin("silver@example.com", "wrong");
    device.Run(1);
    UserAPI::CancelLogin();
    device.Run(12);
    EXPECT_FALSE(APIInterface::IsUserLoggedIn());
    EXPECT_TRUE(APIInterface::UserValid()) << "the guest still is";
}

TEST_F(AccountTest, AnOddAnswerLeavesNobodyHalfSignedIn) {
    ASSERT_TRUE(device.Until(APIInterface::HasAccount));
    const int guest = APIInterface::GetUser().lmid, greta = service.Account("Greta")["id"];
    const std::string silas = fmt::format(R"({{"success":true,"lmid":{},"accountLevel":"s"}})",
                                          int{service.Account("Silas")["id"]});
    const std::pair<const char*, std::string> oddAnswers[] = {
        {"users/login/", R"({"success":true,"msg":""})"},
        {"users/login/", R"({"success":true,"token":"a","loginStamp":1})"},
        {"users/user_id/", silas},
        {"users/user_id/", R"({"success":true,"accountLevel":"g"})"},
        {"users/user_id/", R"({"success":true,"forceLogout":1})"},
    };
    const auto isInOnePiece = [&](int player) {
        return APIInterface::GetUser().lmid == player && Persistence::Login().lmid == player &&
               APIInterface::GetLoginCredentials().IsValid() == (player == greta);
    };
    std::vector<std::string> failures;
    UserAPI::onLoginFailed.Add(&*APIInterface::instance,
                               [&](const std::string& text) { failures.push_back(text); });
    for (const auto& [endpoint, body] : oddAnswers) {
        SCOPED_TRACE(body);
        service.AnswerInstead(body, {.path = endpoint, .next = 1});
        UserAPI::PostNewLogin("gold@example.com", "play-gold");
        device.Run(1);
        EXPECT_TRUE(isInOnePiece(guest));
        UserAPI::CancelLogin();
    }
    EXPECT_THAT(failures, testing::ElementsAre("", "", "You have been signed out. Please sign in again."));
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    device.Run(2);
    for (const std::string& body : {silas, std::string(R"({"success":true,"accountLevel":"g"})")}) {
        SCOPED_TRACE(body);
        service.AnswerInstead(body, {.path = "users/user_id/", .next = 1});
        UserAPI::PostUserDetailsRequest();
        device.Run(1);
        EXPECT_TRUE(isInOnePiece(greta));
    }
}

TEST_F(AccountTest, ASignUpWhoseAnswerIsLostSignsIn) {
    int failures = 0;
    UserAPI::onRegistrationFailed.Add(&*APIInterface::instance, [&](const std::string&) { ++failures; });
    for (const bool isFirstLoginLost : {false, true}) {
        SCOPED_TRACE(isFirstLoginLost);
        const std::string name = isFirstLoginLost ? "Sue" : "Ann";
        service.DropReplies({.path = "users/join/", .next = 1});
        if (isFirstLoginLost) service.DropReplies({.path = "users/login/", .next = 1});
        for (int tries = 0; tries <= int{isFirstLoginLost}; ++tries) {
            UserAPI::PostRegistrationRequest(name, "Other", name + "@example.com", name, "secret-word", false,
                                             false, 0);
            device.Run(3);
        }
        EXPECT_EQ(APIInterface::GetUser().formattedName, name);
        EXPECT_EQ(failures, int{isFirstLoginLost});
        UserAPI::LogOut();
    }
}

TEST_F(AccountTest, AGuestsRefusalHoldsForAnAccountThatTheyOpenAndNotForOneThatTheyHad) {
    const auto optOutAfterSignUp = [&](const std::string& name, const std::string& email, int advertising) {
        const DataSharingSettings choice{.advertisingIdentifier = advertising};
        Persistence::SetDataConsent(&choice);
        UserAPI::PostRegistrationRequest(name, "Other", email, name, "play-gold", false, false, 0);
        device.Run(2);
        EXPECT_EQ(APIInterface::GetUser().formattedName, name);
        UserAPI::LogOut();
        return service.Account(name)["donotsell"];
    };
    EXPECT_EQ(optOutAfterSignUp("Ann", "ann@example.com", 1), 1);
    service.DropReplies({.path = "users/join/", .next = 1});
    EXPECT_EQ(optOutAfterSignUp("Lou", "lou@example.com", 1), 1) << "the answer was lost";
    EXPECT_EQ(optOutAfterSignUp("Greta", "gold@example.com", 1), 0) << "she had one";
    EXPECT_EQ(optOutAfterSignUp("Sue", "sue@example.com", 0), 0) << "she has not chosen";
}

TEST_F(AccountTest, TheServiceCanSignAPlayerOutAndAskForTheirAddress) {
    ASSERT_TRUE(device.SignIn("new@example.com", "play-new"));
    EXPECT_TRUE(device.Until([&] { return !device.alerts.texts.empty(); }));
    EXPECT_THAT(device.alerts.texts, testing::ElementsAre("Confirm new@example.com"));
    service.AnswerInstead(R"({"success":false,"action":"duprequest"})", {.path = "users/confirm/"}, false);
    UserAPI::PostUserDetailsRequest();
    EXPECT_TRUE(device.Until([&] { return device.alerts.texts.size() == 2; })) << "a second mail is refused";
    service.Behave();
    service.BeSlow(std::chrono::seconds(2), {.path = "users/confirm/", .next = 1});
    UserAPI::PostUserDetailsRequest();
    device.Run(1);
    service.Change("Nell", {{"emailconfirmed", 1}});
    UserAPI::PostUserDetailsRequest();
    device.Run(2);
    EXPECT_EQ(device.alerts.texts.size(), 2u) << "the address has been confirmed meanwhile";
    service.SignOut("Nell");
    UserAPI::PostUserDetailsRequest();
    EXPECT_TRUE(device.Until([] { return !APIInterface::IsUserLoggedIn(); }));
}

TEST_F(AccountTest, AGuestHasNoAddressToConfirm) {
    ASSERT_TRUE(device.Until(APIInterface::HasAccount));
    service.Change(std::to_string(APIInterface::GetUser().lmid), {{"emailconfirmed", 0}});
    service.AnswerInstead(R"({"success":true})", {.path = "users/confirm/"}, false);
    UserAPI::PostUserDetailsRequest();
    device.Run(2);
    EXPECT_THAT(device.alerts.texts, testing::IsEmpty());
    EXPECT_EQ(device.loader.timesInLobby, 0);
}

TEST_F(AccountTest, ASignOutThatAFullDiskDoesNotTakeSaysSo) {
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    device.Run(2);
    rlimit limit;
    getrlimit(RLIMIT_FSIZE, &limit);
    const rlim_t usual = std::exchange(limit.rlim_cur, 0);
    std::signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &limit);
    UserAPI::LogOut();
    limit.rlim_cur = usual;
    setrlimit(RLIMIT_FSIZE, &limit);
    EXPECT_THAT(device.alerts.texts,
                testing::ElementsAre(testing::HasSubstr("still remembers your sign-in")));
    device.Restart();  // with room by now
    EXPECT_FALSE(APIInterface::IsUserLoggedIn());
}

TEST_F(AccountTest, ALatePictureDoesNotTakeThePlaceOfANewerOne) {
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    ASSERT_TRUE(device.Until([] { return bool(UserAPI::GetUserImage()); }));
    const auto askForPicture = [&](std::chrono::milliseconds delay) {
        service.BeSlow(delay, {.path = "/pictures/", .next = 1});
        UserAPI::PostUserDetailsRequest();
        device.Run(0.5);
    };
    askForPicture(std::chrono::seconds(1));
    const engine::PictureRef photo = engine::ThePictures().Add(engine::Bitmap(120, 120));
    service.BeSlow(std::chrono::seconds(2), {.path = "users/user_id/", .next = 1});
    UserAPI::PostUserImageUpdate(photo, photo);
    device.Run(1);
    EXPECT_EQ(UserAPI::GetUserImage(), photo);
    device.Run(2);
    EXPECT_EQ(APIInterface::GetUser().avatarURL, service.Account("Greta").value("avatar", ""));
    EXPECT_EQ(UserAPI::GetUserImage().Size().x, 120);

    askForPicture(std::chrono::seconds(1));
    service.Change("Greta", {{"avatar", "pictures/avatars/owl.png"}});  // on another device
    askForPicture(std::chrono::seconds(1));
    device.Run(2);
    EXPECT_EQ(UserAPI::GetUserImage().Size().x, 128);
}

TEST_F(AccountTest, APictureIsKeptUnderItsPlayersName) {
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    ASSERT_TRUE(device.Until([] { return bool(UserAPI::GetUserImage()); })) << "the one that the service has";
    device.Run(2);
    engine::Bitmap red(120, 120);
    red.Fill(red.Area(), {255, 0, 0, 255});
    const engine::PictureRef photo = engine::ThePictures().Add(red);
    bool isUploaded = false;
    UserAPI::onUserImageUploaded.Add(&*APIInterface::instance, [&](bool success) { isUploaded = success; });
    UserAPI::PostUserImageUpdate(photo, engine::ThePictures().Add(red.Resized(red.Area(), 48, 48)));
    ASSERT_TRUE(device.Until([&] { return isUploaded; }));
    EXPECT_EQ(UserAPI::GetUserImage(), photo);

    UserAPI::LogOut();
    EXPECT_FALSE(UserAPI::GetUserImage());
    service.AnswerStatus(500, {.path = "/pictures/"});
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    EXPECT_EQ(UserAPI::GetUserImage().Size().x, 120);
}

}  // namespace
