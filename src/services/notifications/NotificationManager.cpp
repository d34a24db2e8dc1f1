#include "services/notifications/NotificationManager.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/devices/DeviceLife.h"
#include "engine/store/Preferences.h"
#include "engine/store/SecretStore.h"
#include "foundation/Counted.h"
#include "services/club/PlayersClubManager.h"
#include "services/club/RewardInterface.h"
#include "services/loading/Loader.h"
#include "webclient/Persistence.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(NotificationManager);

namespace {

constexpr const char* DATA_KEY = "LM_Notifications";

struct ScheduleData {
    std::vector<int> notificationIDs;

    void Describe(RecordFields& fields) { fields("notificationIDs", notificationIDs); }
};

// The latest notifications that have not been claimed. They are kept among the secrets, since whoever could
// write this list could grant themselves any reward.
struct IssuedNotifications {
    static constexpr const char* key = "issuedNotifications";
    static constexpr size_t most = 8;

    struct Entry {
        int id = 0, player = 0;
        std::string payload;

        bool operator==(const Entry&) const = default;
        void Describe(RecordFields& fields) { fields("id", id)("player", player)("payload", payload); }
    };
    std::vector<Entry> entries;

    void Describe(RecordFields& fields) { fields("entries", entries); }

    static void Add(const Entry& entry) {
        IssuedNotifications issued = Read();
        if (issued.entries.size() >= most) issued.entries.erase(issued.entries.begin());
        issued.entries.push_back(entry);
        issued.Write();
    }
    // False when there is none like it.
    static bool Take(const Entry& entry) {
        IssuedNotifications issued = Read();
        if (std::erase(issued.entries, entry) == 0) return false;
        issued.Write();
        return true;
    }

private:
    static IssuedNotifications Read() {
        IssuedNotifications issued;
        RecordText::Read(engine::TheSecrets().GetText(key), issued);
        return issued;
    }
    void Write() const {
        engine::TheSecrets().SetText(key, RecordText::Write(*this));
        engine::TheSecrets().Save();
    }
};

}  // namespace

void NotificationManager::Describe(engine::Fields& fields) { fields("device", device); }

void NotificationManager::OnEnable() {
    instance = this;
    Listen(engine::DeviceLife::OnPause, &NotificationManager::OnPause);
    Listen(engine::DeviceLife::OnResume, [this] { testNotificationScheduled = isInBackground = false; });
    Listen(device->OnOpened, &NotificationManager::CheckRewards);
    // Whoever goes to a table needs no invitation, which would lie over its bar. A notification with a reward
    // stays, and can be opened there.
    Listen(Loader::OnLoadingStart, [this] {
        if (Loader::ActiveGame() != Game::Null) device->Dismiss(RecordText::Write(PayloadData()));
    });
    Listen(Loader::OnLoadingComplete, &NotificationManager::CheckRewards);
    Listen(UserAPI::onLogin, &NotificationManager::CheckRewards);
    Listen(UserAPI::onLogout, &NotificationManager::CancelNotifications);
    Listen(OnPayloadClaimed, APIInterface::OnPayloadClaimed);
}

void NotificationManager::OnPause() {
    isInBackground = true;
    if (!testNotificationScheduled && APIInterface::UserValid() && !PlayersClubManager::WatchingAd())
        Reschedule(false);
}

void NotificationManager::ScheduleTestNotifications() {
    if (!instance) return;
    instance->testNotificationScheduled = true;
    instance->Reschedule(true);
}

void NotificationManager::Reschedule(bool dev) {
    CancelNotifications();
    OnScheduleRequested.Raise(dev);
    engine::ThePreferences().SetText(DATA_KEY, RecordText::Write(ScheduleData{notificationIDs}));
    engine::ThePreferences().Save();
}

void NotificationManager::ScheduleNotification(const NotificationData& notification) {
    const std::string payload = RecordText::Write(notification.payloadData);
    const int id =
        device->Schedule({notification.heading, notification.message, payload}, notification.delay);
    notificationIDs.push_back(id);
    IssuedNotifications::Add({id, Persistence::Login().lmid, payload});
}

void NotificationManager::CancelNotifications() {
    ScheduleData stored;
    if (!RecordText::Read(engine::ThePreferences().GetText(DATA_KEY, "{}"), stored))
        engine::ThePreferences().Delete(DATA_KEY);
    for (const int id : stored.notificationIDs) device->Cancel(id);
    notificationIDs.clear();
}

void NotificationManager::CheckRewards() {
    // The app goes on running in the background, where a late reply must not cancel what it has left behind.
    if (!APIInterface::UserValid() || Loader::IsLoading() || isInBackground) return;
    if (device->LastOpened()) Claim(*device->LastOpened());
    CancelNotifications();
}

void NotificationManager::Claim(const engine::Notification& opened) {
    PayloadData payload;
    if (!IssuedNotifications::Take({opened.id, Persistence::Login().lmid, opened.intentData}) ||
        !RecordText::Read(opened.intentData, payload))
        return;
    if (payload.Type() != RewardType::None && RewardInterface::instance)
        RewardInterface::instance->Show(
            Counted(payload.rewardValue, payload.Type() == RewardType::Points ? "point" : "credit"),
            "for returning to Lumora", "");
    OnPayloadClaimed.Raise(payload.Type(), payload.rewardValue);
}

}  // namespace casino
