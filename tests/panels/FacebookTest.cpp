// Signing in by way of the stand-in for Facebook, from the lobby's button to the service's account.
#include "MenuApp.h"
#include "engine/devices/DeviceNetwork.h"
#include "engine/scene/Scenes.h"
#include "foundation/Settings.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"

using namespace casino;
using namespace std::chrono_literals;
using engine::Is;

namespace {

class FacebookTest : public testing::Test {
protected:
    MenuApp app;
    engine::Driver& driver = app.driver;

    void OpenSheet() {
        driver.Until("LoginBtn", Is::Alive);
        driver.Tap("LoginBtn");
        driver.Tap("LoginFacebookBtn");
        driver.Until("Facebook/ContinueButton", Is::Alive);
    }
    void GiveProfile(const std::string& address = "fay@example.com") {
        OpenSheet();
        driver.Type("Fay Brook");
        driver.Tap("Facebook/AddressField");
        driver.Type(address);
        app.Look("facebook");
        driver.Key("Return");
    }
    void SignUp() {
        GiveProfile();
        driver.Until("Alert/ConfirmButton", Is::Alive);
        driver.Tap("Alert/ConfirmButton");
        driver.Expect("SignUpInterface/PasswordField", Is::Gone);
        driver.Tap("UsernameField");
        driver.Type("Fay");
        driver.Tap("TermsToggle");
        app.Look("facebook-sign-up");
        driver.Tap("SignUpInterface/SubmitBtn");
        driver.Until("NameText", "Fay");
    }
};

TEST_F(FacebookTest, AProfileSignsUpOnceAndIsKnownFromThenOn) {
    SignUp();
    EXPECT_EQ(app.service.Account("Fay")["email"], "fay@example.com");

    app.Restart();
    driver.Until(UserAPI::IsActivelyLoggedIn, "the renewed sign-in");
    driver.Expect("NameText", "Fay");
    app.Choose("LogoutButton");
    app.Restart();
    GiveProfile();
    driver.Until("NameText", "Fay");

    // Somebody else of the same name has no account yet.
    app.Choose("LogoutButton");
    GiveProfile("brook@example.com");
    driver.Until("Alert/ConfirmButton", Is::Alive);
    EXPECT_FALSE(APIInterface::IsUserLoggedIn());
}

TEST_F(FacebookTest, WhoeverHasBegunToJoinKeepsWhatTheProfileLacks) {
    const std::string code = app.service.Account("Silas")["id"].dump();
    driver.Tap("JoinBtn");
    for (const auto& [field, text] : {std::pair<const char*, std::string>{"LastNameField", "Brook"},
                                      {"UsernameField", "Fay"},
                                      {"PasswordField", "secret-77"},
                                      {"ConfirmPasswordField", "secret-77"},
                                      {"ReferralField", code}}) {
        driver.Tap(field);
        driver.Type(text);
    }
    driver.Tap("TermsToggle");
    driver.Tap("FacebookSignInBtn");
    driver.Until("Facebook/ContinueButton", Is::Alive);
    driver.Type("Faith");
    driver.Tap("Facebook/AddressField");
    driver.Type("fay@example.com");
    driver.Key("Return");
    driver.Until("Alert/ConfirmButton", Is::Alive);
    driver.Tap("Alert/ConfirmButton");
    driver.Tap("SignUpInterface/SubmitBtn");
    driver.Until("NameText", "Fay");
    EXPECT_EQ(app.service.Account("Fay")["lastname"], "Brook");
    EXPECT_EQ(app.service.Account("Fay")["referrer"].dump(), code);
    EXPECT_EQ(app.service.Account("Fay")["password"], "") << "one that the form no longer showed";
}

TEST_F(FacebookTest, WhoeverSignsOutStaysSignedOutWhateverBecameOfTheSignIn) {
    SignUp();
    for (const auto& [endpoint, isLost] :
         {std::pair{"users/vlogin/", true}, {"users/vlogin/", false}, {"facebook/", false}}) {
        SCOPED_TRACE(fmt::format("{} {}", endpoint, isLost ? "lost" : "late"));
        if (isLost)
            app.service.DropReplies({.path = endpoint, .next = 1});
        else
            app.service.BeSlow(4500ms, {.path = endpoint, .next = 1});
        app.Restart();
        driver.Expect("NameText", "Fay");
        EXPECT_FALSE(UserAPI::IsActivelyLoggedIn());
        app.Choose("LogoutButton");
        driver.Wait(6);
        EXPECT_FALSE(APIInterface::IsUserLoggedIn());
        app.Restart();
        driver.Wait(6);
        EXPECT_FALSE(APIInterface::IsUserLoggedIn());
        GiveProfile();
        driver.Until("NameText", "Fay");
    }
}

TEST_F(FacebookTest, WhoOpensTheSheetAgainHasGivenUpTheFirstSignIn) {
    SignUp();
    app.Choose("LogoutButton");
    app.service.DropReplies({.path = "users/user_id/"});
    GiveProfile();
    driver.Wait(1);
    OpenSheet();
    app.service.Behave();
    driver.Wait(6);
    driver.Tap("Facebook/CancelButton");
    driver.Wait(6);
    EXPECT_FALSE(APIInterface::IsUserLoggedIn());
    GiveProfile();
    driver.Until("NameText", "Fay");
}

TEST_F(FacebookTest, ASignInIsRenewedAfterALostAnswerAndLeavesTheMemberInTheirGame) {
    SignUp();
    app.service.DropReplies({.path = "users/vlogin/", .next = 1});
    app.Restart();
    EXPECT_FALSE(UserAPI::IsActivelyLoggedIn());
    app.Enter("ClassicKeno");
    driver.Until(UserAPI::IsActivelyLoggedIn, "the second try");
    driver.Wait(3);
    EXPECT_EQ(engine::TheScenes().Active(), "ClassicKeno");
}

TEST_F(FacebookTest, TheLobbyGoesOnAfterACancelledOrFailedAttempt) {
    OpenSheet();
    driver.Tap("Facebook/ContinueButton");
    driver.Expect("Facebook/NameField/Error", "Please enter a name.");
    driver.Tap("Facebook/CancelButton");

    driver.Tap("LoginBtn");
    driver.Tap("SignUpBtn");
    driver.Tap("FacebookSignInBtn");
    driver.Until("Facebook/CancelButton", Is::Alive);
    driver.Key("Escape");
    driver.Expect("Facebook/CancelButton", Is::Gone);
    driver.Expect("SignUpInterface/FirstNameField", Is::Alive);
    driver.Key("Escape");
    driver.Expect("SignUpInterface", Is::Gone);

    GiveProfile();
    driver.Until("Alert/ConfirmButton", Is::Alive);
    driver.Tap("Alert/ConfirmButton");
    driver.Key("Escape");
    driver.Tap("JoinBtn");
    driver.Expect("SignUpInterface/PasswordField", Is::Alive);  // which Facebook's members do without
    driver.Key("Escape");

    const auto expectFailure = [&](const char* reason) {
        driver.Until("Alert/Status", reason);
        driver.Tap("Alert/ConfirmButton");
        driver.Until("LoginBtn", Is::Alive);
    };
    Settings::current.socialToken = "forged";
    GiveProfile();
    expectFailure("Logging in with Facebook failed.");
    app.service.DropReplies({.path = "facebook/"});
    GiveProfile();
    expectFailure("Logging in with Facebook failed.");
    engine::TheNetwork().isPluggedIn = false;
    driver.Tap("LoginBtn");
    driver.Tap("LoginFacebookBtn");
    expectFailure("It appears your network connection could be causing a problem.");
}

}  // namespace
