// The settings, and the panels for theme and privacy that they lead to.
#include "MenuApp.h"
#include "engine/devices/DeviceAdverts.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Slider.h"
#include "foundation/Settings.h"
#include "foundation/bundles/AssetBundleManager.h"
#include "foundation/dialogs/AlertPanel.h"
#include "foundation/pictures/WebImageCache.h"
#include "services/privacy/DataPrivacyInterface.h"
#include "services/themes/ThemeManager.h"
#include "support/GamePlayer.h"
#include "webclient/APIInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/Persistence.h"
#include "webclient/PlayerPointsAPI.h"
#include "webclient/UserAPI.h"

using namespace casino;
using engine::Is;

namespace {

class SettingsTest : public testing::Test {
protected:
    MenuApp app;
    engine::Driver& driver = app.driver;

    engine::Color TabColour() { return driver.Get<engine::Picture>("SideMenuButton/Face").style.tint; }
};

TEST_F(SettingsTest, GuestsHaveNoRowsForAnAccount) {
    app.Choose("SettingsButton");
    EXPECT_EQ(driver.Text("Settings/Rows"), "Privacy Delete downloaded games Delete local save data");
    app.Look("settings-guest");
    app.SignIn(CasinoApp::basic);
    driver.Until("UpdateEmailBtn", Is::Alive);
    app.Look("settings-member");
}

TEST_F(SettingsTest, FromATablePhotoAndAddressAreChangedInTheLobby) {
    app.SignIn(CasinoApp::silver);
    app.Enter("ClassicKeno");
    app.ChooseSetting("ChangePhotoButton");
    driver.Until("CropDialog", Is::Shown);
    driver.Wait(1);
    app.Look("settings-photo");
    driver.Key("Escape");
    driver.Until("CropDialog", Is::Gone);

    app.Enter("ClassicKeno");
    app.ChooseSetting("UpdateEmailBtn");
    driver.Until("UpdatedEmailField", Is::Alive);
    driver.Expect("CurrentEmailLabel", "silver@example.com");
    app.Look("settings-email");
}

TEST_F(SettingsTest, DownloadedGamesGoOnlyWhenThePlayerSaysSo) {
    const auto isKept = [] { return AssetBundleManager::IsBundleFullyCached("halbrekkeno"); };
    app.SignIn(CasinoApp::gold);
    app.Enter("HalbrekKeno");
    app.Restart();
    EXPECT_TRUE(isKept());

    app.Enter("HalbrekKeno");
    app.ChooseSetting("DeleteGamesButton");
    driver.Expect("Alert/Status", "Are you sure you want to delete all games from the Kestrava app?");
    driver.Tap("'Cancel'");  // by the word that the player reads
    driver.Until("DeleteGamesButton", Is::Alive);
    EXPECT_TRUE(isKept());
    driver.Tap("DeleteGamesButton");
    driver.Tap("'Confirm'");
    driver.Until([&] { return !isKept(); }, "the deletion");
    app.AwaitLobby();
    driver.Wait(1);
    app.Enter("HalbrekKeno");

    app.ChooseSetting("DeleteLocalSaveButton");
    driver.Tap("'Confirm'");
    driver.Until([&] { return !APIInterface::IsUserLoggedIn(); }, "the deletion");
    EXPECT_FALSE(isKept());
    app.SignIn(CasinoApp::gold);
    app.Enter("HalbrekKeno");
    app.GoHome();
    EXPECT_TRUE(isKept()) << "what is downloaded afterwards";
}

TEST_F(SettingsTest, DeletingLocalDataWarnsOfWaitingRoundsAndLeavesANewGuest) {
    app.SignIn(CasinoApp::gold);
    app.Enter("ClassicKeno");
    const std::string deviceKey = UserAPI::GetVkey();
    engine::ThePreferences().SetInt("anything", 1);
    const std::filesystem::path picture = app.DataFolder() / WebImageCache::CacheDirectory / "picture";
    std::ofstream(picture) << "of the web";
    const DataSharingSettings refusal{.advertisingIdentifier = 1, .analytics = 1};
    Persistence::SetDataConsent(&refusal);
    app.service.AnswerStatus(500, {.path = "session/score/"});
    const auto player = GamePlayer::ForOpenScene([&] { driver.Frame(); });
    player->Prepare({});
    player->PlayRound();
    app.service.AnswerStatus(500, {.path = "users/privacy_update/"});
    MotherAPI::PostPrivacyOptionUpdate(false);
    PlayerPointsAPI::AddToPointsSinceLastPost(7);
    const int points = PlayerPointsAPI::GetPlayerPoints();

    app.ChooseSetting("DeleteLocalSaveButton");
    EXPECT_THAT(
        driver.Text("Alert/Status"),
        testing::MatchesRegex(".* from the Kestrava app. .* One round that you played has not reached "
                              "Lumora yet, and will be lost."));
    app.Look("settings-delete");
    driver.Tap("Alert/ConfirmButton");
    driver.Until("LoginBtn", Is::Alive);
    app.service.Behave();
    app.Restart();
    EXPECT_FALSE(APIInterface::IsUserLoggedIn());
    EXPECT_TRUE(Persistence::Rounds().empty());
    EXPECT_FALSE(engine::ThePreferences().Has("anything"));
    EXPECT_FALSE(exists(picture));
    EXPECT_FALSE(DataPrivacyInterface::AnalyticsAllowed()) << "a refusal stands";
    EXPECT_NE(UserAPI::GetVkey(), deviceKey);
    EXPECT_EQ(app.service.Account("Greta")["points"], points);
    app.SignIn(CasinoApp::gold);
    driver.Until([&] { return app.service.Account("Greta")["donotsell"] == 1; }, "her refusal");
}

TEST_F(SettingsTest, WhoLeavesForAnotherAccountOrDeletesLocalDataLosesNoPoints) {
    app.SignIn(CasinoApp::gold);
    const int points = app.service.Account("Greta")["points"];
    PlayerPointsAPI::AddToPointsSinceLastPost(7);
    AlertPanel::instance->EmailAlreadyInUse();
    driver.Until("Alert/ConfirmButton", Is::Alive);
    driver.Tap("Alert/ConfirmButton");
    driver.Until("LoginInterface/PasswordField", Is::Shown);
    EXPECT_FALSE(APIInterface::IsUserLoggedIn());
    EXPECT_EQ(app.service.Account("Greta")["points"], points + 7);

    app.SignIn(CasinoApp::gold);
    app.ChooseSetting("DeleteLocalSaveButton");
    PlayerPointsAPI::AddToPointsSinceLastPost(7);
    driver.Tap("Alert/ConfirmButton");
    driver.Until([] { return !APIInterface::IsUserLoggedIn(); }, "the deletion");
    EXPECT_EQ(app.service.Account("Greta")["points"], points + 14);
}

TEST_F(SettingsTest, AThemeBelongsToTheDeviceAndShowsWhileSomebodyIsSignedIn) {
    constexpr engine::Color red{255, 0, 0}, yellow{0xFF, 0xD2, 0x3C};
    app.SignIn(CasinoApp::gold);
    app.Choose("ThemeButton");
    driver.Tap("Preset3");
    app.Look("theme");
    driver.Tap("DiscardButton");
    EXPECT_EQ(TabColour(), red);
    app.ChooseSetting("ThemeBtn");
    driver.Tap("ApplyButton");
    EXPECT_EQ(TabColour(), yellow);
    EXPECT_EQ(ThemeManager::ActiveTheme().presetIndex, 2);
    EXPECT_FALSE(engine::ThePreferences().Has("CorvaneTheme_" + UserAPI::GetVkey()));

    app.Choose("LogoutButton");
    UserAPI::PostLoginFromStoredCredentials();  // as on every return to the app
    driver.Until(APIInterface::HasAccount, "the guest's record");
    EXPECT_EQ(TabColour(), red);
    app.SignIn(CasinoApp::basic);
    EXPECT_EQ(TabColour(), yellow);
    app.Restart();
    app.Enter("ClassicKeno");
    EXPECT_EQ(driver.Get<engine::Picture>("ThemeLight").style.tint, yellow);

    // White is the background on which the texts are hardest to read.
    app.Choose("ThemeButton");
    for (const char* slider : {"ValueGSlider", "ValueBSlider"}) driver.Drag(slider, {300, 0});
    driver.Expect("Theme/Highlight", Is::Gone);
    app.Look("theme-white");
    driver.Tap("ApplyButton");
    EXPECT_EQ(ThemeManager::ActiveTheme(), (Theme{.colorR = 255, .colorG = 255, .colorB = 255}));
    app.Look("theme-white-table");
    app.OpenMenu();
    app.Look("theme-white-menu");
}

TEST_F(SettingsTest, ARefusalOfPersonalisedAdvertsReachesTheAccount) {
    EXPECT_TRUE(DataPrivacyInterface::AnalyticsAllowed());
    app.SignIn(CasinoApp::silver);
    ASSERT_TRUE(APIInterface::GetUser().AllowPersonalisedAds());
    app.ChooseSetting("GdprSettingsBtn");
    driver.Tap("AdsOption/RejectBtn");
    app.Look("privacy");
    driver.Tap("Privacy/ConfirmBtn");
    driver.Until([] { return !APIInterface::GetUser().AllowPersonalisedAds(); }, "the changed record");
    EXPECT_TRUE(DataPrivacyInterface::AnalyticsAllowed());

    // The account's choice overrides the device's.
    Persistence::SetDataConsent(nullptr);
    driver.Tap("GdprSettingsBtn");
    driver.Until("AdsOption/RejectedMark", Is::Shown);
    driver.Tap("AnalyticsOption/RejectBtn");
    driver.Tap("Privacy/ConfirmBtn");
    driver.Wait(1);
    EXPECT_EQ(app.service.Account("Silas")["donotsell"], 1) << "only the other choice has changed";
}

TEST_F(SettingsTest, ARefusalOfPersonalisedAdvertsStandsUntilItIsTakenBack) {
    const auto choose = [&](const std::string& button) {
        app.ChooseSetting("GdprSettingsBtn");
        driver.Tap("AdsOption/" + button);
        driver.Tap("Privacy/ConfirmBtn");
        driver.Wait(1);
        driver.Tap("Settings/CloseButton");
    };
    const auto isAllowed = [&] { return driver.Get<engine::DeviceAdverts>("Adverts").hasConsent; };
    const auto isInRecord = [&] { return app.service.Account("Silas")["donotsell"] == 1; };
    choose("RejectBtn");
    EXPECT_FALSE(isAllowed()) << "a guest's refusal";
    app.SignIn(CasinoApp::silver);
    EXPECT_FALSE(isAllowed()) << "the refusal of a guest who is a member now";
    app.Choose("LogoutButton");
    EXPECT_FALSE(isAllowed()) << "and a guest again";
    choose("AcceptBtn");
    EXPECT_TRUE(isAllowed());

    app.SignIn(CasinoApp::silver);
    app.service.DropReplies({.path = "users/privacy_update/"}, false);
    choose("RejectBtn");
    EXPECT_FALSE(isAllowed()) << "a refusal that has not reached the service";
    app.Choose("LogoutButton");
    choose("AcceptBtn");
    EXPECT_TRUE(isAllowed()) << "another player of the device";
    app.SignIn(CasinoApp::silver);
    EXPECT_FALSE(isAllowed()) << "the refusal has still not reached the service";
    app.service.Behave();
    app.Restart();
    driver.Until(isInRecord, "the refusal's next post");
    EXPECT_FALSE(isAllowed());
    choose("AcceptBtn");
    EXPECT_TRUE(isAllowed());
    EXPECT_FALSE(isInRecord());

    app.Choose("LogoutButton");
    choose("RejectBtn");
    app.SignIn(CasinoApp::silver);
    app.ChooseSetting("GdprSettingsBtn");
    driver.Tap("Privacy/ConfirmBtn");
    driver.Until(isInRecord, "the guest's refusal, which the member has confirmed");
}

TEST_F(SettingsTest, ARefusalCountsAlthoughTheQuestionComesMeanwhile) {
    app.SignIn(CasinoApp::silver);
    engine::ThePreferences().SetText("dataconsent", "{}");
    app.service.BeSlow(std::chrono::seconds(4), {.path = "/country"});
    app.SwitchOff();
    app.SwitchOn();
    Settings::current.geoLookup = app.service.Address() + "country";
    app.AwaitLobby();
    app.ChooseSetting("GdprSettingsBtn");
    driver.Tap("AdsOption/RejectBtn");
    driver.Wait(4);
    driver.Tap("AnalyticsOption/RejectBtn");
    driver.Key("Escape");  // the panel's button would post any refusal that shows
    driver.Until([&] { return app.service.Account("Silas")["donotsell"] == 1; }, "his refusal");
}

TEST_F(SettingsTest, AnOpenChoiceIsAskedForOutsideTheUnitedStates) {
    for (const auto& [country, asks] : {std::pair{"US", false}, {"DE", true}, {"", true}}) {
        SCOPED_TRACE(country);
        engine::ThePreferences().SetText("dataconsent", "{}");
        engine::ThePreferences().SetText("geodata", fmt::format(R"({{"countryCode":"{}"}})", country));
        app.Restart();
        driver.Expect("Privacy/ConfirmBtn", asks ? Is::Dead : Is::Gone);
        EXPECT_FALSE(DataPrivacyInterface::PersonalisedAdsAllowed()) << "before the player has chosen";
        EXPECT_FALSE(DataPrivacyInterface::AnalyticsAllowed());
    }
    // Whoever cannot be placed, because the lookup of the country fails, is asked as well.
    app.SwitchOff();
    app.SwitchOn();
    Settings::current.geoLookup = app.service.Address() + "nowhere";
    app.AwaitLobby();
    driver.Until("Privacy/ConfirmBtn", Is::Dead);
    driver.Key("Escape");
    driver.Wait(0.5);
    EXPECT_THAT(driver.Text("AnalyticsOption"), testing::MatchesRegex("Analytics .* Reject Accept"));
    driver.Tap("AnalyticsOption/RejectBtn");
    driver.Expect("Privacy/ConfirmBtn", Is::Dead);
    driver.Tap("AdsOption/RejectBtn");
    driver.Tap("Privacy/ConfirmBtn");
    app.Restart();
    driver.Expect("Privacy/ConfirmBtn", Is::Gone);
    EXPECT_FALSE(DataPrivacyInterface::AnalyticsAllowed());
}

}  // namespace
