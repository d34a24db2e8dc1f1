#include "ingame/testing/TestingPanel.h"

#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "foundation/dialogs/AlertPanel.h"
#include "foundation/dialogs/UIManagerState.h"
#include "ingame/GamePanels.h"
#include "panels/tickets/TicketInterface.h"
#include "poker/framework/guides/PaytableTestingInterface.h"
#include "services/adverts/AdManager.h"
#include "services/links/OpenURLHandler.h"
#include "services/notifications/NotificationManager.h"
#include "services/support/SupportManager.h"
#include "services/support/UserGameData.h"
#include "webclient/APIInterface.h"
#include "webclient/Persistence.h"
#include "webclient/PlayerPointsAPI.h"
#include "webclient/PublicConstants.h"

namespace casino {

REGISTER_COMPONENT(TestingPanel);

namespace {

constexpr int fakeWin = 10'000;

// Empties the field. Without a whole number in it, the present value stays.
int TakeNumber(engine::TextField& field, int present) {
    const std::string text = field.Text();
    field.SetText("");
    return engine::ParseNumber<int>(text).value_or(present);
}

void ShowValue(engine::TextField& field, const char* name, int value) {
    field.Object().Need("Placeholder").Need<engine::Label>().SetText(fmt::format("{}: {}", name, value));
}

// The path ends in a query, to which the handler adds who the player is.
void OpenSitePage(const std::string& path) {
    OpenURLHandler::AttemptOpenURL(PublicConstants::BaseServerUrl() + path, false, false, false);
}

bool RequireBigWinPanel() {
    if (!BigWinPanel::instance)
        AlertPanel::ShowAlert("You need to be in a game to use this feature", false, false);
    return BigWinPanel::instance;
}

void ScheduleTestNotifications() {
    if (NotificationManager::instance) return NotificationManager::ScheduleTestNotifications();
    AlertPanel::ShowAlert(
        "Notification Manager instance not found. Please notify developer. (Notifications will not be "
        "scheduled).",
        false, false);
}

}  // namespace

void TestingPanel::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("adStartInput", adStartInput)("adFrequencyInput", adFrequencyInput);
    fields("adRewardedPromptInput", adRewardedPromptInput)("adSettingsBtn", adSettingsBtn);
    fields("timedAdMinMinutes", timedAdMinMinutes)("timedAdMinSeconds", timedAdMinSeconds);
    fields("timedAdBtn", timedAdBtn)("reviewPromptInput", reviewPromptInput);
    fields("reviewPromptToggle", reviewPromptToggle)("reviewPromptBtn", reviewPromptBtn);
    fields("fakeBigHitBtn", fakeBigHitBtn)("showBigHitBtn", showBigHitBtn);
    fields("postGameDataBtn", postGameDataBtn)("paytableTestingBtn", paytableTestingBtn);
    fields("uploadedBigHitsBtn", uploadedBigHitsBtn)("basicExpireBtn", basicExpireBtn);
    fields("lmDevToolsBtn", lmDevToolsBtn)("ticketButton", ticketButton);
    fields("updateAppPromptBtn", updateAppPromptBtn);
    fields("updateAppPromptForceLockBtn", updateAppPromptForceLockBtn);
    fields("scheduleNotificationButton", scheduleNotificationButton);
    fields("status", status)("pokerOnlyGrps", pokerOnlyGrps);
}

void TestingPanel::OnWake() {
    instance = this;
    for (const auto& group : pokerOnlyGrps) group->SetActive(!App::IsKenoOrKenoMobile());
}

void TestingPanel::OnEnable() {
    DialogPanel::OnEnable();
    Listen(adSettingsBtn->OnClick, &TestingPanel::SetAdValues);
    Listen(timedAdBtn->OnClick, &TestingPanel::SetTimedAdValues);
    Listen(reviewPromptBtn->OnClick, &TestingPanel::SetReviewPrompt);
    Listen(fakeBigHitBtn->OnClick, &TestingPanel::FakeBigHit);
    Listen(showBigHitBtn->OnClick, &TestingPanel::ShowBigHit);
    Listen(postGameDataBtn->OnClick, &TestingPanel::PostGameData);
    Listen(paytableTestingBtn->OnClick, &TestingPanel::OpenPaytableTesting);
    Listen(uploadedBigHitsBtn->OnClick, [] { OpenSitePage("ui/view/apps/?v=recent"); });
    Listen(basicExpireBtn->OnClick, [] { OpenSitePage("dev/expire_subscriptions.php?platform=android"); });
    Listen(lmDevToolsBtn->OnClick, [] { OpenSitePage("dev/tools.php?platform=android"); });
    Listen(ticketButton->OnClick, &TestingPanel::OpenTicketPanel);
    Listen(updateAppPromptBtn->OnClick, [this] { PromptUpdate(false); });
    Listen(updateAppPromptForceLockBtn->OnClick, [this] { PromptUpdate(true); });
    Listen(scheduleNotificationButton->OnClick, &TestingPanel::ScheduleNotification);
}

void TestingPanel::Open() {
    OnOpened();
    DialogPanel::Open();
}

void TestingPanel::OnOpened() {
    const bool isInGame = UIManagerState::IsActiveSceneGameScene();
    fakeBigHitBtn->SetInteractable(isInGame);
    showBigHitBtn->SetInteractable(isInGame && BigWinPanel::instance && BigWinPanel::instance->HasCapture());
    paytableTestingBtn->SetInteractable(isInGame && poker::PaytableTestingInterface::instance);
    postGameDataBtn->SetInteractable(UserGameData::DataValid());
    reviewPromptToggle->SetOn(Persistence::ForThisRun().reviewPromptEnabled);
    status->SetText("");
    ShowValues();
}

void TestingPanel::ShowValues() {
    const AdConfig ads = AdManager::GetDefaultConfig();
    ShowValue(*adStartInput, "Ad Start", ads.adStart);
    ShowValue(*adFrequencyInput, "Ad Frequency", ads.adFrequency);
    ShowValue(*adRewardedPromptInput, "Rewarded Prompt", ads.rewardedAdPromptDelta);
    ShowValue(*timedAdMinMinutes, "Minutes", ads.adDeltaMins);
    ShowValue(*timedAdMinSeconds, "Seconds", ads.adDeltaSecs);
    ShowValue(*reviewPromptInput, "Review Prompt", Persistence::ForThisRun().reviewPromptFrequency);
}

void TestingPanel::SetAdValues() {
    const AdConfig ads = AdManager::GetDefaultConfig();
    AdManager::ForceSetInterstitialFrequency(TakeNumber(*adStartInput, ads.adStart),
                                             TakeNumber(*adFrequencyInput, ads.adFrequency),
                                             TakeNumber(*adRewardedPromptInput, ads.rewardedAdPromptDelta));
    ShowValues();
    engine::log::Info("SETTING : {}", AdManager::Pacing().RewardedAdPromptDelta);
}

void TestingPanel::SetTimedAdValues() {
    const AdConfig ads = AdManager::GetDefaultConfig();
    AdManager::SetInterstitialTimes(TakeNumber(*timedAdMinMinutes, ads.adDeltaMins),
                                    TakeNumber(*timedAdMinSeconds, ads.adDeltaSecs));
    ShowValues();
}

void TestingPanel::SetReviewPrompt() {
    Persistence::Values& values = Persistence::ForThisRun();
    values.reviewPromptFrequency = TakeNumber(*reviewPromptInput, values.reviewPromptFrequency);
    values.reviewPromptEnabled = reviewPromptToggle->IsOn();
    ShowValues();
}

void TestingPanel::FakeBigHit() {
    Close();
    if (RequireBigWinPanel()) BigWinPanel::instance->OnBigWinAwarded({.winnings = fakeWin, .debug = true});
}

void TestingPanel::ShowBigHit() {
    Close();
    if (RequireBigWinPanel()) BigWinPanel::instance->ShowLastCapture();
}

void TestingPanel::PostGameData() {
    postGameDataBtn->SetInteractable(false);
    status->SetText("");
    SupportManager::SubmitGameData(
        APIInterface::GetUser().formattedName, UserGameData::GetData(),
        [self = engine::Ref(this)](bool isSuccess, const std::string& response) {
            engine::log::Info("Success {} Response {}", isSuccess ? "True" : "False", response);
            if (!self) return;
            self->postGameDataBtn->SetInteractable(true);
            self->status->SetText(isSuccess
                                      ? "<color=good>The round has been posted.</color>"
                                      : SupportManager::DescribeFailure(SupportManager::DataType::GameData));
        });
}

void TestingPanel::OpenPaytableTesting() {
    Close();
    poker::PaytableTestingInterface::instance->Show();
}

void TestingPanel::OpenTicketPanel() {
    if (!BugTracker::TicketInterface::instance) return engine::log::Error("There is no ticket panel");
    Close();
    BugTracker::TicketInterface::instance->Open();
}

void TestingPanel::PromptUpdate(bool forceLock) {
    Close();
    const float version = App::CurrentAppVersion();
    AlertPanel::instance->OpenUpdateAppVersionAlert(
        fmt::format("There is a new update available. Current version is {:g}. Update to {:g} for the latest "
                    "features.",
                    version, version + 0.1f),
        PublicConstants::StoreURL(), forceLock);
}

void TestingPanel::ScheduleNotification() {
    Close();
    AlertPanel::instance->Ask(
        fmt::format(
            "Confirm, then minimise or close the app at once: the test notification follows. You have {} "
            "players' club points now.",
            PlayerPointsAPI::GetPlayerPoints()),
        {}, ScheduleTestNotifications, [self = engine::Ref(this)] {
            if (self) self->Open();
        });
}

}  // namespace casino
