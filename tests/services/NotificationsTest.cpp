#include <gmock/gmock.h>

#include "engine/devices/DeviceClock.h"
#include "engine/devices/DeviceLife.h"
#include "engine/play/ScreenCheck.h"
#include "services/notifications/NotificationManager.h"
#include "support/CasinoApp.h"
#include "webclient/UserAPI.h"

using namespace casino;
using namespace std::chrono_literals;
using engine::DeviceLife;
using engine::DeviceNotifications;
using engine::Is;

namespace {

class Notifications : public testing::Test {
protected:
    Notifications() {
        app.AwaitLobby();
        app.SignIn(CasinoApp::basic);
        driver.Wait(1);
    }
    ~Notifications() override { claiming.End(); }

    DeviceNotifications& Device() { return driver.Get<DeviceNotifications>("Notifications"); }
    void OpenNotification() {
        driver.Until("Notification", Is::Alive);
        driver.Tap("Notification");
        driver.Until("Notification", Is::Gone);
    }

    CasinoApp app;
    engine::Driver& driver = app.driver;
    std::vector<int> claimed;
    engine::Subscription claiming = NotificationManager::OnPayloadClaimed.Add(
        [this](RewardType, int value) { claimed.push_back(value); });
};

TEST_F(Notifications, OneInvitesThePlayerBackAfterADayAwayAlsoOverARestart) {
    DeviceLife::OnPause.Raise();
    DeviceLife::OnPause.Raise();
    UserAPI::PostUserDetailsRequest();
    driver.Wait(1);
    ASSERT_EQ(Device().Scheduled().size(), 1u);
    EXPECT_GT(Device().Scheduled()[0].due, engine::DeviceClock::Seconds() + 23 * 3600);
    EXPECT_EQ(Device().Scheduled()[0].intentData, R"({"rewardTypeIndex":2,"rewardValue":0})");

    app.SwitchOff();
    engine::DeviceClock::Pass(25h);
    app.SwitchOn();
    app.AwaitLobby();
    driver.Expect("Notification/TitleText", "We miss you, Bea!");
    driver.Expect("Notification/BodyText", "How about a game of keno?");
    // Like a system's, the card lies over the lobby's bar. Nothing may be wrong with the card itself.
    driver.Wait(0.5);
    EXPECT_THAT(engine::CheckScreen(driver),
                testing::Each(testing::Not(testing::StartsWith("Notifications"))));
    OpenNotification();
    EXPECT_THAT(claimed, testing::ElementsAre(0));
    driver.Expect("Reward/RewardText", Is::Gone);
}

TEST_F(Notifications, AnInvitationStaysInTheLobbyButAGiftCanBeClaimedAtTheTable) {
    const auto enterBelow = [&](const NotificationData& notification) {
        NotificationManager::instance->ScheduleNotification(notification);
        driver.Until("Notification", Is::Alive);
        app.Enter("ClassicKeno");
    };
    enterBelow({.heading = "We miss you", .message = "", .payloadData = {}});
    driver.Expect("Notification", Is::Gone);
    app.GoHome();
    enterBelow({.heading = "A gift", .message = "", .payloadData = {0, 2500}});
    OpenNotification();
    EXPECT_THAT(claimed, testing::ElementsAre(2500));
}

TEST_F(Notifications, ComingBackEarlyOrSigningOutCancelsIt) {
    DeviceLife::OnPause.Raise();
    DeviceLife::OnResume.Raise();
    driver.Wait(1);
    EXPECT_THAT(Device().Scheduled(), testing::IsEmpty());

    NotificationManager::ScheduleTestNotifications();
    const int id = Device().Scheduled().at(0).id;
    DeviceLife::OnPause.Raise();
    EXPECT_EQ(Device().Scheduled().at(0).id, id);
    DeviceLife::OnResume.Raise();
    UserAPI::LogOut();
    DeviceLife::OnPause.Raise();
    EXPECT_THAT(Device().Scheduled(), testing::IsEmpty());

    // Otherwise the next player would read it.
    app.SwitchOff();
    engine::DeviceClock::Pass(25h);
    app.SwitchOn();
    app.AwaitLobby();
    driver.Expect("Notification", Is::Gone);
}

TEST_F(Notifications, ARewardIsGrantedOnceAndOnlyIfThisAppIssuedItToThisPlayer) {
    Device().Schedule({"Forged", "", R"({"rewardTypeIndex":0,"rewardValue":9000})"}, 0s);
    OpenNotification();
    EXPECT_THAT(claimed, testing::IsEmpty());

    const NotificationData gift{.heading = "A gift", .message = "", .payloadData = {0, 2500}};
    NotificationManager::instance->ScheduleNotification(gift);
    OpenNotification();
    driver.Expect("Reward/RewardText", "2,500 points");
    UserAPI::PostUserDetailsRequest();
    driver.Wait(1);
    EXPECT_EQ(app.service.Account("Bea")["points"], 2590);

    NotificationManager::instance->ScheduleNotification(gift);
    UserAPI::LogOut();
    app.SignIn(CasinoApp::silver);
    OpenNotification();
    EXPECT_THAT(claimed, testing::ElementsAre(2500));
}

}  // namespace
