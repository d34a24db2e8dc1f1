#include "panels/menus/SideBarInterface.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "foundation/messages/Messenger.h"
#include "foundation/ports/Alerts.h"
#include "foundation/ports/DeveloperPanel.h"
#include "panels/GameInfoManager.h"
#include "panels/dialogs/ReviewInterface.h"
#include "panels/dialogs/SettingsInterface.h"
#include "panels/dialogs/SupportInterface.h"
#include "panels/dialogs/ThemeInterface.h"
#include "webclient/APIInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(SideBarInterface);

void SideBarInterface::Describe(engine::Fields& fields) {
    CornerMenu::Describe(fields);
    fields("scrollRect", scrollRect);
    fields("backToMainMenuButton", backToMainMenuButton)("accountButton", accountButton);
    fields("themeButton", themeButton)("reviewButton", reviewButton)("supportButton", supportButton);
    fields("contactButton", contactButton)("websiteButton", websiteButton)("helpButton", helpButton);
    fields("settingsButton", settingsButton)("logoutButton", logoutButton);
    fields("testingPanelBtn", testingPanelBtn)("attemptReconnectButton", attemptReconnectButton);
    fields("offlineContent", offlineContent)("offlineWebsiteButton", offlineWebsiteButton);
}

void SideBarInterface::OnEnable() {
    CornerMenu::OnEnable();
    Listen(testingPanelBtn->OnClick, &SideBarInterface::OpenTestingPanel);
    Listen(attemptReconnectButton->OnClick, [this] { Start(TryReconnect()); });
    // The scene says where these lead.
    for (const auto& link : {accountButton, websiteButton, helpButton}) Bind(link, [] {});
    Bind(backToMainMenuButton, APIInterface::LoadMother);
    Bind(themeButton, [] { ThemeInterface::instance->Open(); });
    Bind(settingsButton, [] { SettingsInterface::instance->Open(); });
    Bind(contactButton, [] { SupportInterface::instance->Open(); });
    Bind(reviewButton, [] {
        ReviewInterface::instance->Show(
            [](int stars, const std::string& comment) { OnUserFeedbackSubmitted.Raise(stars, comment); });
    });
    Bind(logoutButton, [] {
        APIInterface::AttemptLogout();
        APIInterface::LoadMother();
    });

    Listen(Messenger::On<MessengerMessageType::InternetAccessible>(), [this](bool) { ShowEntries(); });
    Listen(UserAPI::onLogin, &SideBarInterface::ShowEntries);
    Listen(UserAPI::onLogout, &SideBarInterface::ShowEntries);
    Listen(MotherAPI::onSettings, [this](const SettingsResponse& settings) {
        showsExternalLinks |= settings.burgerMenu;
        ShowEntries();
    });
}

void SideBarInterface::Bind(const engine::Ref<engine::Button>& entry, std::function<void()> action) {
    Listen(entry->OnClick, [this, action] {
        Close();
        action();
    });
}

bool SideBarInterface::IsMother() {
    return engine::TheScenes().Active() == App::GetScene(App::Scenes::Mother);
}

bool SideBarInterface::OffersAccount() const { return APIInterface::IsUserLoggedIn(); }

void SideBarInterface::ShowEntry(const engine::Ref<engine::Button>& entry, bool isShown) {
    entry->Object().SetActive(isShown);
}

void SideBarInterface::ShowEntries() {
    const bool isOnline = !Connection::IsOffline(), hasLinks = isOnline && showsExternalLinks;
    ShowEntry(backToMainMenuButton, !IsMother());
    ShowEntry(accountButton, hasLinks && OffersAccount());
    ShowEntry(websiteButton, hasLinks);
    ShowEntry(helpButton, hasLinks);
    ShowEntry(supportButton, isOnline);
    ShowEntry(contactButton, isOnline);
    ShowEntry(reviewButton, isOnline && OffersReview());
    ShowEntry(themeButton, OffersAccount() && !App::IsKestrava());
    ShowEntry(logoutButton, OffersAccount());
    ShowEntry(testingPanelBtn, APIInterface::GetUser().dev);
    offlineContent->SetActive(!isOnline);
    offlineWebsiteButton->SetActive(showsExternalLinks);
}

void SideBarInterface::Open() {
    if (GameInfoManager::instance) GameInfoManager::instance->Close();
    ShowEntries();
    CornerMenu::Open();
    scrollRect->SetOffset(0);
}

engine::Routine SideBarInterface::TryReconnect() {
    attemptReconnectButton->SetInteractable(false);
    co_await Connection::PollNetwork().Ended();
    attemptReconnectButton->SetInteractable(true);
    // A player who has closed the menu meanwhile may be in the middle of a hand.
    if (IsOpen() && !Connection::IsConnected())
        Alerts::instance->ShowAlert("Could not connect to internet", false);
}

void SideBarInterface::OpenTestingPanel() {
    CloseThen([] {
        if (DeveloperPanel::instance) DeveloperPanel::instance->Show();
    });
}

}  // namespace casino
