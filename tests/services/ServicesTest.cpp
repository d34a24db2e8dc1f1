// The long-lived services of the app, each in the app as it runs.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/devices/DevicePermissions.h"
#include "engine/store/Preferences.h"
#include "services/IdleManager.h"
#include "services/Phone.h"
#include "services/startup/AppSetup.h"
#include "services/startup/StartUpObjects.h"
#include "services/startup/VersionText.h"
#include "support/SmallApp.h"

using namespace casino;
using engine::DevicePermissions;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// In long frames, so that an hour takes a moment.
void Pass(int seconds) {
    for (int passed = 0; passed < seconds; passed += 10) engine::TheEngine().Frame(10, false);
}

TEST(IdleManagerTest, TakesWhoeverLeavesAGameWaitingForAnHourToTheLobby) {
    Phone phone;
    phone.AwaitLobby();
    Pass(2 * 3600);
    phone.Write("scenes/OBClassic_ROOT.xml", "<scene/>");
    phone.driver.Open("OBClassic_ROOT");
    Pass(2 * 3600);
    EXPECT_EQ(Phone::Scene(), "OBClassic_ROOT") << "a family's menu";
    EXPECT_THAT(phone.alerts.texts, IsEmpty());

    phone.Load(Game::KenoClassic);
    Pass(3000);
    IdleManager::CeaseTimer();  // a round is being played
    Pass(3000);
    IdleManager::StartTimer();  // and over
    Pass(3500);
    EXPECT_EQ(Phone::Scene(), "ClassicKeno");
    Pass(400);
    EXPECT_TRUE(Phone::IsInLobby());
    EXPECT_THAT(
        phone.alerts.texts,
        ElementsAre("You have been returned to the main menu as you were idle for more than 1 hour."));
    for (int visit = 0; visit < 2; ++visit) {
        phone.Load(Game::KenoClassic);
        phone.GoHome();
        Pass(2 * 3600);
    }
    EXPECT_EQ(phone.alerts.texts.size(), 1) << "told once, and not to those who have rested in the lobby";
}

// What the owner is asked before the lobby opens, on systems that ask.
TEST(PermissionTest, AreAskedForOnlyWhereTheyAreMissing) {
    struct Case {
        int sdkVersion;
        std::vector<std::string> granted;
        size_t explanations;
        std::vector<std::string> asked;
    };
    const std::string storage = "android.permission.WRITE_EXTERNAL_STORAGE",
                      location = "android.permission.ACCESS_FINE_LOCATION";
    Phone phone;
    for (const Case& one : {Case{22, {}, 0, {}}, Case{23, {}, 1, {storage, location}},
                            Case{23, {storage}, 0, {location}}, Case{23, {storage, location}, 0, {}}}) {
        std::vector<std::string> asked;
        phone.alerts.texts.clear();
        phone.SwitchOff();
        phone.SwitchOn();
        engine::ThePermissions().sdkVersion = one.sdkVersion;
        engine::ThePermissions().check = [&](const std::string& permission) {
            return std::ranges::count(one.granted, permission) ? DevicePermissions::State::Granted
                                                               : DevicePermissions::State::Denied;
        };
        engine::ThePermissions().request = [&](const auto& permissions, const auto& onAnswer) {
            asked = permissions;
            onAnswer();
        };
        phone.AwaitLobby();
        EXPECT_EQ(asked, one.asked);
        EXPECT_EQ(phone.alerts.texts.size(), one.explanations);
    }
}

TEST(StartUpTest, NoticesANewVersionOnce) {
    const SmallApp app;
    engine::Preferences& preferences = engine::ThePreferences();
    const auto start = [&] {
        preferences.SetInt("review_prompted", 1);
        engine::TheWorld().Create("Start").Add<VersionUpdateController>();
        return preferences.GetText("last_installed_version") +
               (preferences.Has("review_prompted") ? "" : " new");
    };
    EXPECT_EQ(start(), VersionText::Label()) << "the first one is no update";
    preferences.SetText("last_installed_version", "v1.49_b1400");
    EXPECT_EQ(start(), VersionText::Label() + " new");
    EXPECT_EQ(start(), VersionText::Label());
}

TEST(StartUpTest, RefusesDevicesWithTooLittleMemory) {
    EXPECT_TRUE(MemoryCheck::Suffices(512));
    EXPECT_FALSE(MemoryCheck::Suffices(511));
}

TEST(AppSetupTest, GoesBackToItsCopiesWhenThereAreSome) {
    using Availability = GameInfo::Availability;
    const SmallApp app;
    auto& setup = engine::TheWorld().Create("Setup").Add<AppSetup>();
    const auto afterReset = [&](Game game) {
        setup.UpdateAvailabilityForGame(game, Availability::Hidden, true);
        setup.ResetToDefaults();
        return setup.GetGame(game)->availability;
    };
    EXPECT_EQ(afterReset(Game::HalbrekKeno), Availability::Hidden);
    setup.DuplicateSelf();
    setup.SetAvailabilityAsStandard(Game::HalbrekKeno);
    setup.SetAvailabilityAsStandard(Game::KenoClassic);
    EXPECT_EQ(afterReset(Game::HalbrekKeno), Availability::Standard);
    EXPECT_EQ(afterReset(Game::KenoClassic), Availability::Free);
}

}  // namespace
