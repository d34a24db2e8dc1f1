// Writes the notification that invites the player back.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class NotificationScheduler : public engine::Component {
protected:
    void OnEnable() override;

private:
    void OnScheduleRequested(bool dev);
};

}  // namespace casino
