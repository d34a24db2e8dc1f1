#include "services/analytics/FirebaseLogger.h"

#include "engine/EnumName.h"
#include "engine/Log.h"
#include "foundation/Settings.h"
#include "services/cloud/FirebaseManager.h"
#include "webclient/APIInterface.h"

namespace casino {

REGISTER_COMPONENT(FirebaseLogger);

namespace {

using enum FirebaseLogger::EventType;

constexpr std::pair<FirebaseLogger::EventType, const char*> eventNames[] = {
    {Signin_Completed, "cApp_Login"},           {Signup_Completed, "cApp_Register"},
    {Launch_Completed, "cApp_Launched"},        {Paytable_Changed, "cApp_PaytableChange"},
    {Banner_Clicked, "cApp_BannerClick"},       {Social_Opened, "cApp_SocialOpened"},
    {Theme_Changed, "cApp_ThemeChanged"},       {Social_Shared, "cApp_SocialShared"},
    {Image_Uploaded, "cApp_ImageUploaded"},     {Feedback_Submitted, "cApp_FeedbackLeft"},
    {RewardedAd_Watched, "cApp_AdvertWatched"}, {Upgrade_Redeemed, "cApp_UpgradeRedeemed"},
    {Payload_Claimed, "cApp_PayloadClaimed"},   {Support_Requested, "cApp_SupportRequested"},
    {Prompt_Signup, "cApp_PromptSignup"},       {Hand_Played, "cApp_HandPlayed"},
};

}  // namespace

void FirebaseLogger::OnEnable() {
    Listen(FirebaseManager::OnFirebaseInitialized, [this] {
        firebaseInitialized = true;
        SetPresentUser();
    });
}

void FirebaseLogger::LogEvent(EventType type, const AnalyticsClient::Parameters& parameters) {
    if (!IsReady()) return;
    for (const auto& [event, name] : eventNames)
        if (event == type && !Settings::current.development) AnalyticsClient::Report(name, parameters);
    FirebaseManager::LogMessage(fmt::format("FirebaseManager.LogMessage: {}", engine::EnumName(type)));
}

void FirebaseLogger::SetPresentUser() {
    if (!IsReady()) return;
    const UserDetailsResponse& user = APIInterface::GetUser();
    const bool isMember = APIInterface::IsUserLoggedIn();
    SetUserId(isMember ? std::to_string(user.lmid) : AnalyticsClient::DeviceId());
    SetUserMembershipType(isMember ? user.LoginType() : UserAccessLevel::Anon);
}

void FirebaseLogger::SetUserId(const std::string& id) {
    if (Settings::current.development) engine::log::Info("Set Firebase Device ID {}", id);
    AnalyticsClient::instance->userId = id;
    AnalyticsClient::instance->userProperties["deviceId"] = AnalyticsClient::DeviceId();
}

void FirebaseLogger::SetUserMembershipType(UserAccessLevel level) {
    const std::string_view name = engine::EnumName(level);
    if (Settings::current.development) engine::log::Info("Set Firebase Membership Type {}", name);
    AnalyticsClient::instance->userProperties["membership"] = name;
}

}  // namespace casino
