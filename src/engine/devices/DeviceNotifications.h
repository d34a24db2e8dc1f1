// Stands in for the system's notifications. The schedule outlives the app. A notification that is due slides
// in at the top of the window as soon as somebody looks at it, and stays for a while; a tap opens it.
#pragma once

#include <chrono>
#include <optional>

#include "engine/core/Component.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace engine {

struct Notification {
    std::string title, text;
    std::string intentData;  // for the app, when it is opened
    int id = 0;
    int64_t due = 0;  // seconds since 1970
};

class DeviceNotifications : public Component {
public:
    // The player has opened a notification: see LastOpened.
    Event<> OnOpened;

    // Returns its id.
    int Schedule(Notification notification, std::chrono::seconds delay);
    // A notification that is due already counts as delivered, and stays until it has been seen.
    void Cancel(int id);
    // Takes away the one that shows, if this is what it carries.
    void Dismiss(std::string_view intentData) {
        if (showing && showing->intentData == intentData) showing.reset();
    }
    const std::vector<Notification>& Scheduled() const { return scheduled; }
    const std::optional<Notification>& LastOpened() const { return lastOpened; }

protected:
    void Describe(Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void OnFrame() override;

private:
    void Save() const;
    Routine Present();

    Ref<Button> card, dismissButton;
    Ref<Label> titleText, bodyText;

    std::vector<Notification> scheduled;
    std::optional<Notification> showing, lastOpened;
    RunningRoutine presenting;
    bool isInBackground = false;
};

}  // namespace engine
