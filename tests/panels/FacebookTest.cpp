// Signing in by way of the stand-in for Facebook, from the lobby's button to the service's account.
#include "MenuApp.h"
#include "foundation/Settings.h"
#include "webclient/UserAPI.h"

using namespace casino;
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
    void GiveProfile() {
        OpenSheet();
        driver.Type("Fay Brook");
        driver.Tap("Facebook/AddressField");
        driver.Type("fay@example.com");
        app.Look("facebook");
        driver.Key("Return");
    }
};

TEST_F(FacebookTest, AProfileSignsUpOnceAndIsKnownFromThenOn) {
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
    EXPECT_EQ(app.service.Account("Fay")["email"], "fay@example.com");

    app.Restart();
    driver.Until(UserAPI::IsActivelyLoggedIn, "the renewed sign-in");
    driver.Expect("NameText", "Fay");
    app.Choose("LogoutButton");
    app.Restart();
    GiveProfile();
    driver.Until("NameText", "Fay");
}

TEST_F(FacebookTest, TheLobbyGoesOnAfterACancelledOrRefusedAttempt) {
    OpenSheet();
    driver.Tap("Facebook/ContinueButton");
    driver.Expect("Facebook/NameField/Error", "Please enter a name.");
    driver.Tap("Facebook/CancelButton");

    Settings::current.socialToken = "forged";
    GiveProfile();
    driver.Until("Alert/Status", "Logging in with Facebook failed.");
    driver.Tap("Alert/ConfirmButton");
    driver.Until("LoginBtn", Is::Alive);
}

}  // namespace
