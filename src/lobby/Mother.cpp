#include "lobby/Mother.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/RunState.h"
#include "engine/sound/SoundMixer.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "foundation/dialogs/AlertPanel.h"
#include "foundation/dialogs/DialogPanel.h"
#include "lobby/account/MotherMembersArea.h"
#include "lobby/account/UserSignUpInterface.h"
#include "lobby/club/PlayersClubInterface.h"
#include "lobby/games/MotherGameSetup.h"
#include "lobby/photo/CropManager.h"
#include "poker/framework/pays/SingleSceneBehaviour.h"
#include "services/loading/Loader.h"
#include "webclient/APIInterface.h"
#include "webclient/DueList.h"
#include "webclient/MotherAPI.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(MobileMother);
REGISTER_COMPONENT(TabletMother);
REGISTER_COMPONENT(KenoTabletMother);

namespace {

// The service knows guests too, by their device: they have not signed in.
bool IsMember() { return !APIInterface::GetUser().IsAnon(); }

}  // namespace

void Mother::Describe(engine::Fields& fields) {
    fields("gamesBtn", tabs[0].button)("gamesPanel", tabs[0].panel);
    fields("playersClubBtn", tabs[1].button)("playersClubPanel", tabs[1].panel);
    fields("goldExclusivesBtn", tabs[2].button)("goldExclusivesPanel", tabs[2].panel);
    fields("home", home)("loginInterface", loginInterface)("signUpInterface", signUpInterface);
    fields("updateEmailInterface", updateEmailInterface)("raycastBlockPanel", raycastBlockPanel);
}

void Mother::OnWake() { Loader::BeginSetUp(*this); }

void Mother::OnEnable() {
    instance = this;
    LobbyForms::instance = this;
    Listen(UserAPI::onLogin, [this] {
        if (!IsMember()) return;
        if (APIInterface::GetUser().IsGold() && AlertPanel::instance)
            AlertPanel::instance->Withdraw(AlertPanel::upgradeToGold);
        // Every reward and every return to the app fetches the record again, which is no reason to turn the
        // page, or to close a form. Whoever signs in from the club's invitation stays in the club.
        const int lmid = APIInterface::GetUser().lmid;
        if (std::exchange(member, lmid) == lmid) return;
        if (activeMenuTab == MenuTab::Club)
            CloseLoginInterfaces();
        else
            LoginChange();
    });
    Listen(UserAPI::onLogout, [this] {
        member = 0;
        // The other forms are for guests, and one may just have been opened to sign in to another account.
        updateEmailInterface->SetActive(false);
        if (AlertPanel::instance) AlertPanel::instance->CloseAlert();
        LoginChange();
    });
    Listen(engine::TheInput().OnBack, [this] {
        if (!CloseWhatIsOpen()) ChangeMenuTab(MenuTab::None);
    });
    Listen(DueList::onTurn, DueList::Entry(MotherAPI::AreNewsDue, MotherAPI::RequestNews));
    Listen(APIInterface::onFacebookRegistration, &Mother::RegisterFacebookAccount);
    Listen(FacebookLoginSystem::loginComplete, [this] { EnableRaycastBlockPanel(false); });
    for (size_t index = 0; index < tabs.size(); ++index)
        if (tabs[index].button)
            Listen(tabs[index].button->OnClick, [this, tab = static_cast<MenuTab>(index)] {
                ChangeMenuTab(tab == activeMenuTab ? MenuTab::None : tab);
            });
}

void Mother::OnDisable() {
    instance = nullptr;
    LobbyForms::instance = nullptr;
}

void Mother::OnStart() {
    if (IsMember()) member = APIInterface::GetUser().lmid;
    poker::SingleSceneBehaviour::SetDefaultGameType();
    EnableRaycastBlockPanel(false);
    CloseLoginInterfaces();
    UserAPI::PostUserDetailsRequest();
}

void Mother::GameItemsInitialised() {
    isReady = true;
    struct Visits {
        int count = 0;
    };
    if (++engine::RunState<Visits>().count == 1) engine::TheSounds().Play("lobby-open");
    ChangeMenuTab(MenuTab::None);
    Loader::EndSetUp(*this);
}

void Mother::ChangeMenuTab(MenuTab tab) {
    if (tab == MenuTab::Games && MotherGameSetup::instance) MotherGameSetup::instance->ResetGameParent();
    activeMenuTab = tab;
    if (home) home->SetActive(tab == MenuTab::None);
    for (size_t index = 0; index < tabs.size(); ++index) {
        const bool isActive = static_cast<MenuTab>(index) == tab;
        if (tabs[index].panel) tabs[index].panel->SetActive(isActive);
        if (tabs[index].button) tabs[index].button->SetInteractable(!isActive);
    }
}

void Mother::ShowRedeemables() {
    ChangeMenuTab(MenuTab::Club);
    if (PlayersClubInterface::instance)
        PlayersClubInterface::instance->SetActiveTab(PlayersClubInterface::TabType::RedeemPoints);
}

// Before the lobby is ready, the remembered player signs in: that is no reason to leave the home view.
void Mother::LoginChange() {
    if (IsMember())
        CloseLoginInterfaces();
    else if (isReady)
        ChangeMenuTab(MenuTab::None);
}

std::array<engine::Ref<engine::SceneObject>, 3> Mother::Forms() const {
    return {loginInterface, signUpInterface, updateEmailInterface};
}

void Mother::OpenLoginInterface(LoginInterfaceType type) {
    // The other two forms are for guests only, even when a member follows a link to sign up.
    if ((type == LoginInterfaceType::UpdateEmail) != IsMember()) return;
    // Whoever goes on with Facebook finds the form as they left it, with a friend's code.
    if (IsOpen(type)) return;
    CloseLoginInterfaces();
    Forms()[static_cast<size_t>(type)]->SetActive(true);
}

bool Mother::IsOpen(LoginInterfaceType type) const { return Forms()[static_cast<size_t>(type)]->IsActive(); }

void Mother::CloseLoginInterfaces() {
    for (const auto& form : Forms()) form->SetActive(false);
}

void Mother::OpenSignInSelection() {
    if (MotherMembersArea::instance) MotherMembersArea::instance->OpenSignInSelection();
}

void Mother::OpenPhotoCrop() {
    if (CropManager::instance) CropManager::instance->Open();
}

bool Mother::CloseWhatIsOpen() {
    if (DialogPanel::TakesEscape() || raycastBlockPanel->IsSwitchedOn()) return true;
    if (MotherMembersArea::instance && MotherMembersArea::instance->HideLoginInterface()) return true;
    for (const auto& form : Forms())
        if (form->IsActive()) {
            form->Need<AccountForm>().Close();
            return true;
        }
    return false;
}

void Mother::LoginWithFacebook() {
    EnableRaycastBlockPanel(true);
    Connection::LookAgain(
        [this] {
            if (!Connection::IsOffline()) return FacebookLoginSystem::LogInWithReadPermissions();
            EnableRaycastBlockPanel(false);
            AlertPanel::ShowAlert("It appears your network connection could be causing a problem.", false,
                                  false);
        },
        this);
}

void Mother::RegisterFacebookAccount(const FacebookLoginSystem::FacebookUser& user) {
    OpenLoginInterface(LoginInterfaceType::SignUp);
    signUpInterface->Need<UserSignUpInterface>().SignUpWithFacebook(user);
}

void MobileMother::Describe(engine::Fields& fields) {
    Mother::Describe(fields);
    fields("backBtn", backBtn);
}

void MobileMother::OnEnable() {
    Mother::OnEnable();
    Listen(backBtn->OnClick, [this] { ChangeMenuTab(MenuTab::None); });
}

void MobileMother::ChangeMenuTab(MenuTab tab) {
    Mother::ChangeMenuTab(tab);
    backBtn->Object().SetActive(tab != MenuTab::None);
}

void MobileMother::LoginChange() {
    if (IsMember()) CloseLoginInterfaces();
    if (isReady) ChangeMenuTab(MenuTab::Games);
}

void TabletMother::ChangeMenuTab(MenuTab tab) {
    Mother::ChangeMenuTab(tab == MenuTab::None ? MenuTab::Games : tab);
}

void TabletMother::LoginChange() {
    if (IsMember()) CloseLoginInterfaces();
    ChangeMenuTab(MenuTab::Games);
}

}  // namespace casino
