// Brings up the cloud services for analytics, remote configuration and push messages, and says when they are
// ready. Where the settings name none, they never are, and all that builds on them does nothing.
#pragma once

#include <string_view>

#include "engine/core/Component.h"

namespace casino {

class FirebaseManager : public engine::Component {
public:
    static inline engine::Ref<FirebaseManager> instance;
    // Once a run, just before FirebaseInitialized becomes true.
    static inline engine::Event<> OnFirebaseInitialized;

    static bool FirebaseInitialized() { return instance && instance->isInitialized; }
    // Only with verbose logging.
    static void LogMessage(std::string_view text);
    static void OnUserUpdatedDataPrivacySetting();

    bool verboseLogging = false;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;
    void OnStart() override;

private:
    bool isInitialized = false;
};

// Notes push messages in the log. The player sees none of them.
class FirebaseNotificationController : public engine::Component {
protected:
    void OnEnable() override;

private:
    void OnFirebaseInitialized();
};

}  // namespace casino
