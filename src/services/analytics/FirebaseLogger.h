// Gives the app's events the names that the operator's analytics know, and tells them who plays. It does
// nothing before the cloud services are ready, and a development build sends no events.
#pragma once

#include "services/analytics/AnalyticsClient.h"
#include "webclient/records/UserDetailsResponse.h"

namespace casino {

class FirebaseLogger : public engine::Component {
public:
    enum class EventType : uint8_t {
        // clang-format off
        Signin_Completed, Signup_Completed, Launch_Completed, Paytable_Changed, Banner_Clicked, Social_Opened,
        Theme_Changed, Social_Shared, Image_Uploaded, Feedback_Submitted, RewardedAd_Watched,
        Upgrade_Redeemed, Payload_Claimed, Support_Requested, Prompt_Signup, Hand_Played
        // clang-format on
    };

    static inline engine::Ref<FirebaseLogger> instance;

    static void LogEvent(EventType type, const AnalyticsClient::Parameters& parameters = {});
    // Names a member by id and level, anybody else by the device.
    static void SetPresentUser();

protected:
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    static bool IsReady() { return instance && instance->firebaseInitialized && AnalyticsClient::instance; }
    static void SetUserId(const std::string& id);
    static void SetUserMembershipType(UserAccessLevel level);

    bool firebaseInitialized = false;
};

}  // namespace casino
