#include "lobby/partner/OrmundMother.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "lobby/partner/OrmundGameLoader.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(OrmundMother);

void OrmundMother::Describe(engine::Fields& fields) {
    fields("landingPage", pages[0])("loginPage", pages[1])("registrationPage", pages[2]);
    fields("logoutConfirmationPage", pages[4]);
    fields("logoutBtn", logoutBtn)("loginBtn", loginBtn)("registerBtn", registerBtn);
    fields("cancelBtns", cancelBtns)("statusText", statusText)("gameScrollers", gameScrollers);
}

void OrmundMother::OnEnable() {
    // The service knows guests too, by their device: they have not signed in.
    Listen(UserAPI::onLogin, [this] {
        if (!APIInterface::GetUser().IsAnon()) LoginChanged();
    });
    Listen(UserAPI::onLogout, &OrmundMother::LoginChanged);
    const auto leadTo = [this](const engine::Ref<engine::Button>& button, MotherPage page) {
        Listen(button->OnClick, [this, page] { SetMotherPage(page); });
    };
    leadTo(logoutBtn, MotherPage::LogoutConfirmation);
    leadTo(loginBtn, MotherPage::Login);
    leadTo(registerBtn, MotherPage::Registration);
    // Not to the landing page, which nobody could leave: there is no signing in here.
    for (const auto& button : cancelBtns) leadTo(button, MotherPage::Games);
}

void OrmundMother::OnStart() { SetMotherPage(MotherPage::Games); }

void OrmundMother::SetMotherPage(MotherPage page) {
    for (size_t index = 0; index < pages.size(); ++index)
        if (pages[index]) pages[index]->SetActive(static_cast<MotherPage>(index) == page);
    logoutBtn->Object().SetActive(page == MotherPage::Games);
    if (page != MotherPage::Games) return;
    for (const auto& scroller : gameScrollers) scroller->Reset();
}

void OrmundMother::LoginChanged() {
    SetMotherPage(APIInterface::GetUser().IsAnon() ? MotherPage::Landing : MotherPage::Games);
}

void OrmundMother::LoadGame(Game game) {
    statusText->SetText("");
    OrmundGameLoader::LoadGame(game);
}

void OrmundMother::DownloadFailed() {
    statusText->SetText("Download failed. Check connection and try again.");
}

}  // namespace casino
