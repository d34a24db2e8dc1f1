#include "engine/devices/DeviceNotifications.h"

#include <nlohmann/json.hpp>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/devices/DeviceClock.h"
#include "engine/devices/DeviceLife.h"
#include "engine/store/Preferences.h"

namespace engine {

REGISTER_COMPONENT(DeviceNotifications);

NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Notification, title, text, intentData, id, due)

namespace {

constexpr const char* scheduleKey = "deviceNotifications";
constexpr const char* lastIdKey = "deviceNotificationId";
constexpr double secondsShown = 10;

}  // namespace

void DeviceNotifications::Describe(Fields& fields) {
    fields("card", card)("dismissButton", dismissButton)("titleText", titleText)("bodyText", bodyText);
}

void DeviceNotifications::OnWake() {
    try {
        nlohmann::json::parse(ThePreferences().GetText(scheduleKey, "[]")).get_to(scheduled);
    } catch (const nlohmann::json::exception& error) {
        log::Warning("The schedule of notifications is lost: {}", error.what());
    }
}

void DeviceNotifications::OnEnable() {
    Listen(DeviceLife::OnPause, [this] { isInBackground = true; });
    Listen(DeviceLife::OnResume, [this] { isInBackground = false; });
    Listen(dismissButton->OnClick, [this] { showing.reset(); });
    Listen(card->OnClick, [this] {
        if (!showing) return;
        lastOpened = std::exchange(showing, std::nullopt);
        OnOpened.Raise();
    });
}

int DeviceNotifications::Schedule(Notification notification, std::chrono::seconds delay) {
    notification.id = ThePreferences().GetInt(lastIdKey) + 1;
    notification.due = DeviceClock::Seconds() + delay.count();
    ThePreferences().SetInt(lastIdKey, notification.id);
    scheduled.push_back(notification);
    Save();
    return notification.id;
}

void DeviceNotifications::Cancel(int id) {
    if (std::erase_if(scheduled, [id](const Notification& one) {
            return one.id == id && one.due > DeviceClock::Seconds();
        }))
        Save();
}

void DeviceNotifications::Save() const {
    ThePreferences().SetText(scheduleKey, nlohmann::json(scheduled).dump(
                                              -1, ' ', false, nlohmann::json::error_handler_t::replace));
}

void DeviceNotifications::OnFrame() {
    if (scheduled.empty() || isInBackground || presenting.IsRunning()) return;
    const auto first = std::ranges::min_element(scheduled, {}, &Notification::due);
    if (first->due > DeviceClock::Seconds()) return;
    showing = *first;
    scheduled.erase(first);
    Save();
    presenting = Start(Present());
}

Routine DeviceNotifications::Present() {
    SceneObject& object = card->Object();
    const Vec2 away = object.at;
    titleText->SetText(TextBlock::WithoutTags(showing->title));
    bodyText->SetText(TextBlock::WithoutTags(showing->text));
    object.SetActive(true);
    co_await MoveTo(object, {away.x, 12}, 0.35f).Ease(Ease::OutBack);
    for (double time = 0; showing && time < secondsShown;
         time += isInBackground ? 0 : TheWorld().FrameLength())
        co_await NextFrame();
    showing.reset();
    co_await MoveTo(object, away, 0.25f).Ease(Ease::InCubic);
    object.SetActive(false);
}

}  // namespace engine
