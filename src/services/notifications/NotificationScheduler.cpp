#include "services/notifications/NotificationScheduler.h"

#include <fmt/format.h>

#include "foundation/App.h"
#include "services/notifications/NotificationManager.h"

namespace casino {

REGISTER_COMPONENT(NotificationScheduler);

void NotificationScheduler::OnEnable() {
    Listen(NotificationManager::OnScheduleRequested, &NotificationScheduler::OnScheduleRequested);
}

void NotificationScheduler::OnScheduleRequested(bool dev) {
    using namespace std::chrono_literals;
    const std::string& name = APIInterface::GetUser().formattedName;
    Need<NotificationManager>().ScheduleNotification(
        {.heading = fmt::format("We miss you, {}!", name.empty() ? "player" : name),
         .message =
             fmt::format("How about a game of {}?", App::IsKenoOrKenoMobile() ? "keno" : "video poker"),
         .delay = dev ? 1min : 24h,
         .payloadData = {}});
}

}  // namespace casino
