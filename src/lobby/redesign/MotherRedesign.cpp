#include "lobby/redesign/MotherRedesign.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/draw/Window.h"
#include "engine/ui/ScrollView.h"
#include "panels/menus/BurgerMenu.h"
#include "services/links/OpenURLHandler.h"
#include "services/startup/AppOrientation.h"
#include "webclient/APIInterface.h"
#include "webclient/PublicConstants.h"

namespace casino {

REGISTER_COMPONENT(MotherRedesign);

void MotherRedesign::Describe(engine::Fields& fields) {
    Mother::Describe(fields);
    fields("loggedInPanel", loggedInPanel)("loggedOutPanel", loggedOutPanel)("search", search);
    fields("recentGamesButton", pages[0].button)("recentGamesPanel", pages[0].panel);
    fields("classicGamesButton", pages[1].button)("classicGamesPanel", pages[1].panel);
    fields("allGamesButton", pages[2].button)("allGamesPanel", pages[2].panel);
    fields("joinNowBtn", joinNowBtn)("logInBtn", logInBtn)("logInFacebookBtn", logInFacebookBtn);
    fields("burgerBarButton", burgerBarButton)("userButton", userButton);
}

void MotherRedesign::OnEnable() {
    Mother::OnEnable();
    for (size_t index = 0; index < pages.size(); ++index)
        Listen(pages[index].button->OnClick, [this, index] { ChangeGamesTab(static_cast<GamesTab>(index)); });
    // The results are shown from the top.
    Listen(search->onUpdate, [this] {
        for (const Page& page : pages) page.panel->SetOffset(0);
    });
    Listen(burgerBarButton->OnClick, [] {
        if (BurgerMenu::instance) BurgerMenu::instance->Open();
    });
    Listen(userButton->OnClick, [] {
        if (BurgerMenu::instance) BurgerMenu::instance->OpenUser();
    });
    AddLandingListeners();
}

void MotherRedesign::AddLandingListeners() {
    Listen(joinNowBtn->OnClick, [this] { OpenLoginInterface(LoginInterfaceType::SignUp); });
    Listen(logInBtn->OnClick, [this] { OpenLoginInterface(LoginInterfaceType::Login); });
    Listen(logInFacebookBtn->OnClick, [this] { LoginWithFacebook(); });
    logInFacebookBtn->Object().SetActive(FacebookLoginSystem::IsAvailable());
}

void MotherRedesign::OnStart() {
    Mother::OnStart();
    AppOrientation::SetPortraitOrientation();
    engine::TheWindow().SetUpright(true);
    ChangeMainPanel(APIInterface::GetUser().IsAnon() ? MainPanel::LoggedOut : MainPanel::LoggedIn);
}

void MotherRedesign::OnDestroy() { engine::TheWindow().SetUpright(false); }

// A record that is merely fetched again leaves the member's tab and search as they are.
void MotherRedesign::LoginChange() {
    const bool isMember = !APIInterface::GetUser().IsAnon();
    CloseLoginInterfaces();
    if (isReady && isMember != loggedInPanel->IsSwitchedOn())
        ChangeMainPanel(isMember ? MainPanel::LoggedIn : MainPanel::LoggedOut);
}

void MotherRedesign::ShowRedeemables() {
    OpenURLHandler::AttemptOpenURL(PublicConstants::GetUrl(PublicConstants::URLType::Account), false, false,
                                   false);
}

void MotherRedesign::ChangeMainPanel(MainPanel target) {
    loggedInPanel->SetActive(target == MainPanel::LoggedIn);
    loggedOutPanel->SetActive(target == MainPanel::LoggedOut);
    if (target == MainPanel::LoggedOut) return;
    search->ResetSearch();
    ChangeGamesTab(GamesTab::All);
}

void MotherRedesign::ChangeGamesTab(GamesTab tab) {
    for (size_t index = 0; index < pages.size(); ++index) {
        const bool isChosen = static_cast<GamesTab>(index) == tab;
        pages[index].panel->Object().SetActive(isChosen);
        pages[index].panel->SetOffset(0);
        pages[index].button->SetState(isChosen ? 0 : 1);
        pages[index].button->SetInteractable(!isChosen);
    }
}

}  // namespace casino
