#include "services/analytics/FirebaseListener.h"

#include "engine/Log.h"
#include "foundation/Settings.h"
#include "foundation/catalogue/GameMenu.h"
#include "foundation/dialogs/AlertPanel.h"
#include "services/analytics/FirebaseLogger.h"
#include "services/cloud/FirebaseConfig.h"
#include "services/cloud/FirebaseManager.h"
#include "services/club/PlayersClubManager.h"
#include "services/links/SocialManager.h"
#include "services/loading/Loader.h"
#include "services/notifications/NotificationManager.h"
#include "services/support/SupportManager.h"
#include "services/themes/ThemeManager.h"
#include "webclient/APIInterface.h"
#include "webclient/Persistence.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(FirebaseListener);

namespace {

using enum FirebaseLogger::EventType;

template <class Enumeration>
std::string Named(Enumeration value) {
    return std::string(engine::EnumName(value));
}

void LogWithType(FirebaseLogger::EventType event, const std::string& type) {
    FirebaseLogger::LogEvent(event, {{"Type", type}});
}

}  // namespace

void FirebaseListener::OnEnable() {
    using SocialType = OpenURLHandler::SocialType;
    Listen(UserAPI::onLogin, &FirebaseListener::OnUserChanged);
    Listen(UserAPI::onLogout, &FirebaseListener::OnUserChanged);
    Listen(Loader::OnSceneReady, [](const std::string& scene) {
        SetActiveScene(scene);
        OnSceneRequested(scene);
    });

    Listen(UserAPI::onRegistrationSuccess,
           [] { LogWithType(Signup_Completed, Named(Persistence::ForThisRun().LastAuthMethod)); });
    Listen(OpenURLHandler::OnSocialURLOpened,
           [](SocialType type) { LogWithType(Social_Opened, Named(type)); });
    Listen(SocialManager::OnShareComplete, [](SocialType type) { LogWithType(Social_Shared, Named(type)); });
    Listen(ThemeManager::OnThemeApplied, [](const Theme& theme) {
        LogWithType(Theme_Changed, theme.presetIndex == -1 ? "Custom" : std::to_string(theme.presetIndex));
    });
    Listen(PlayersClubManager::onProductRedeemed,
           [](const std::string& product) { LogWithType(Upgrade_Redeemed, product); });
    Listen(NotificationManager::OnPayloadClaimed, [](RewardType type, int amount) {
        FirebaseLogger::LogEvent(Payload_Claimed, {{"Type", Named(type)}, {"Amount", amount}});
    });
    Listen(PlayersClubManager::onUserImageUploaded, [] { FirebaseLogger::LogEvent(Image_Uploaded); });
    Listen(PlayersClubManager::onRewardedVideoWatched, [] { FirebaseLogger::LogEvent(RewardedAd_Watched); });
    Listen(SupportManager::OnSupportRequested, [] { FirebaseLogger::LogEvent(Support_Requested); });
    Listen(AlertPanel::onPromptSignup, [] { FirebaseLogger::LogEvent(Prompt_Signup); });
}

void FirebaseListener::OnUserChanged() {
    FirebaseLogger::SetPresentUser();
    const int member = APIInterface::SignedInMember();
    if (std::exchange(loggedMember, member) != member && member != 0)
        LogWithType(Signin_Completed, Named(APIInterface::GetUser().LoginType()));
}

void FirebaseListener::OnSceneRequested(const std::string& scene) {
    const auto has = [&](const char* word) { return scene.find(word) != scene.npos; };
    if (has("Mother"))
        FirebaseConfig::FetchConfig();
    else if (std::ranges::none_of(std::array{"Init", "Store", "Memory", "ADDITIVE", "ROOT"}, has))
        FirebaseLogger::LogEvent(Launch_Completed, {{"Game", scene}});
}

void FirebaseListener::SetActiveScene(const std::string& scene) {
    if (!FirebaseManager::FirebaseInitialized() || !AnalyticsClient::instance) return;
    if (Settings::current.development) engine::log::Info("Firebase Set Current Screen: {}", scene);
    AnalyticsClient::instance->screen = scene;
}

void FirebaseListener::OnGameHandFinished() { FirebaseLogger::LogEvent(Hand_Played); }

void FirebaseListener::OnUserFeedbackSubmitted(int stars) {
    FirebaseLogger::LogEvent(Feedback_Submitted, {{"Stars", stars}});
}

void FirebaseListener::OnBannerClicked(UserAccessLevel level) {
    FirebaseLogger::LogEvent(Banner_Clicked, {{"AccountType", Named(level)}, {"BannerType", "New"}});
}

void FirebaseListener::OnPaytableChanged(GameFamily family) {
    const Game game = GameMenu::instance ? GameMenu::instance->gameType : Loader::ActiveGame();
    FirebaseLogger::LogEvent(Paytable_Changed, {{"Game", game == Game::Null ? "Unknown" : NameOf(game)},
                                                {"Family", Named(family)}});
}

}  // namespace casino
