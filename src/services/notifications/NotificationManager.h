// Leaves a notification behind when the app goes to the background, and claims the reward of one that the
// player has opened: once, and only if this app issued it to this player.
#pragma once

#include "engine/devices/DeviceNotifications.h"
#include "services/notifications/NotificationData.h"

namespace casino {

class NotificationManager : public engine::Component {
public:
    static inline engine::Ref<NotificationManager> instance;

    // Now is the time to call ScheduleNotification. The argument is true for a developer, who wants to see
    // the notification soon.
    static inline engine::Event<bool> OnScheduleRequested;
    static inline engine::Event<RewardType, int> OnPayloadClaimed;

    void ScheduleNotification(const NotificationData& notification);
    // The next pause does not replace them.
    static void ScheduleTestNotifications();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override { CancelNotifications(); }

private:
    void OnPause();
    void Reschedule(bool dev);
    void CancelNotifications();
    void CheckRewards();
    void Claim(const engine::Notification& opened);

    engine::Ref<engine::DeviceNotifications> device;
    std::vector<int> notificationIDs;
    bool testNotificationScheduled = false, isInBackground = false;
};

}  // namespace casino
