#include "panels/menus/SideBarInterface.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollView.h"
#include "foundation/dialogs/UIManagerState.h"
#include "foundation/messages/Messenger.h"
#include "foundation/ports/Alerts.h"
#include "foundation/ports/DeveloperPanel.h"
#include "panels/GameInfoManager.h"
#include "panels/GameShell.h"
#include "panels/dialogs/ReviewInterface.h"
#include "panels/dialogs/SettingsInterface.h"
#include "panels/dialogs/SupportInterface.h"
#include "panels/dialogs/ThemeInterface.h"
#include "services/loading/Loader.h"
#include "webclient/APIInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(SideBarInterface);

void SideBarInterface::Describe(engine::Fields& fields) {
    SlidingPanel::Describe(fields);
    fields("scrollRect", scrollRect)("sideMenuAccessButton", sideMenuAccessButton);
    fields("backToMainMenuButton", backToMainMenuButton)("accountButton", accountButton);
    fields("themeButton", themeButton)("reviewButton", reviewButton)("supportButton", supportButton);
    fields("contactButton", contactButton)("websiteButton", websiteButton)("helpButton", helpButton);
    fields("settingsButton", settingsButton)("logoutButton", logoutButton);
    fields("testingPanelBtn", testingPanelBtn)("attemptReconnectButton", attemptReconnectButton);
    fields("offlineContent", offlineContent)("offlineWebsiteButton", offlineWebsiteButton);
}

void SideBarInterface::OnEnable() {
    SlidingPanel::OnEnable();
    Listen(sideMenuAccessButton->OnClick, &SideBarInterface::SideMenuAccessClicked);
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

    using enum MessengerMessageType;
    for (auto* opened : {&Messenger::On<OpenPickScreen>(), &Messenger::On<OpenSeePayTableInterface>(),
                         &Messenger::On<OpenHelpInterface>()})
        Listen(*opened, [this](float) { SetCovered(true); });
    for (auto* closed : {&Messenger::On<PickScreenClosed>(), &Messenger::On<CloseSeePayTableInterface>(),
                         &Messenger::On<CloseHelpInterface>()})
        Listen(*closed, [this](float) { SetCovered(false); });
    Listen(Messenger::On<PPCameraZoomIn>(), [this](bool) { SetZoomed(true); });
    Listen(Messenger::On<PPCameraZoomOut>(), [this](bool) { SetZoomed(false); });
    Listen(Messenger::On<InternetAccessible>(), [this](bool) { ShowEntries(); });
    Listen(UserAPI::onLogin, &SideBarInterface::ShowEntries);
    Listen(UserAPI::onLogout, &SideBarInterface::ShowEntries);
    Listen(MotherAPI::onSettings, [this](const SettingsResponse& settings) {
        showsExternalLinks |= settings.burgerMenu;
        ShowEntries();
    });
    Listen(Loader::OnLoadingScreenOpened, [this] { SetCovered(true); });
    Listen(Loader::OnLoadingScreenClosed, [this] { SetCovered(false); });
    Listen(Loader::OnLoadingComplete, &SideBarInterface::Reset);
    Listen(UIManagerState::OnReset(SharedElement::SideMenu), &SideBarInterface::Reset);
}

void SideBarInterface::OnStart() {
    Every(0.1, [this] { sideMenuAccessButton->Object().alpha = IsInShade() ? 0 : 1; });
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
    SlidingPanel::Open();
    scrollRect->SetOffset(0);
}

void SideBarInterface::SideMenuAccessClicked() {
    if (IsOpen())
        Close();
    else if (GameShell::MayInterrupt())
        Open();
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

void SideBarInterface::Reset() {
    CloseInstantly();
    isCovered = zoomed = false;
    ShowMenuButton();
}

void SideBarInterface::SetCovered(bool isSo) {
    isCovered = isSo;
    ShowMenuButton();
}

void SideBarInterface::SetZoomed(bool isSo) {
    zoomed = isSo;
    ShowMenuButton();
}

// The button stands above the dialogs of lobby and games, and would shine over their shade.
bool SideBarInterface::IsInShade() const {
    const engine::SceneObject& button = sideMenuAccessButton->Object();
    // Between it and the edge of the screen, where a shade reaches and no dialog does.
    const engine::Vec2 beside = button.ToWorld().Apply({button.Size().x + 2, 1});
    const engine::SceneObject* met = engine::TheInput().At(beside).object;
    if (!met || !met->Get<engine::Shade>()) return false;
    const auto layerOf = [](const engine::SceneObject* object) {
        while (object->Parent()) object = object->Parent();
        return object->layer;
    };
    // Once hidden, the button stays hidden below a higher shade: otherwise it would flash up before that one
    // is dark.
    return layerOf(met) < layerOf(&button) || button.alpha <= 0;
}

void SideBarInterface::ShowMenuButton() { ShowEntry(sideMenuAccessButton, !isCovered && !zoomed); }

}  // namespace casino
