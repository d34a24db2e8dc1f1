#include "services/cloud/FirebaseManager.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/devices/DevicePush.h"
#include "foundation/Settings.h"
#include "services/analytics/AnalyticsClient.h"
#include "services/privacy/DataPrivacyInterface.h"

namespace casino {

REGISTER_COMPONENT(FirebaseManager);
REGISTER_COMPONENT(FirebaseNotificationController);

void FirebaseManager::Describe(engine::Fields& fields) { fields("verboseLogging", verboseLogging); }

void FirebaseManager::OnEnable() {
    Listen(DataPrivacyInterface::OnConsentConfirmed, OnUserUpdatedDataPrivacySetting);
}

void FirebaseManager::OnStart() {
    const Settings& settings = Settings::current;
    const bool hasConfig = !settings.Locate(settings.remoteConfig).empty();
    const bool hasAnalytics = !settings.Locate(settings.analytics).empty();
    if (!hasConfig) engine::log::Info("The remote configuration is not available");
    if (!hasAnalytics) engine::log::Info("Analytics are not available");
    if (!hasConfig && !hasAnalytics)
        return LogMessage("Could not resolve all Firebase dependencies: UnavailableDisabled");

    OnUserUpdatedDataPrivacySetting();
    OnFirebaseInitialized.Raise();
    isInitialized = true;
}

void FirebaseManager::LogMessage(std::string_view text) {
    if (instance && instance->verboseLogging) engine::log::Info("{}", text);
}

// AnalyticsClient itself checks the player's choice. It only has to be told to drop what it has gathered
// so far.
void FirebaseManager::OnUserUpdatedDataPrivacySetting() {
    if (AnalyticsClient::instance && !DataPrivacyInterface::AnalyticsAllowed())
        AnalyticsClient::instance->Forget();
}

void FirebaseNotificationController::OnEnable() {
    Listen(FirebaseManager::OnFirebaseInitialized, &FirebaseNotificationController::OnFirebaseInitialized);
}

void FirebaseNotificationController::OnFirebaseInitialized() {
    Listen(engine::DevicePush::OnTokenReceived,
           [](const std::string&) { engine::log::Info("Received a registration token"); });
    Listen(engine::DevicePush::OnMessageReceived,
           [](const std::string& sender) { engine::log::Info("Received a new message from: {}", sender); });
}

}  // namespace casino
