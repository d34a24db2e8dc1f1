#include "panels/menus/BurgerMenu.h"

#include "engine/core/Fields.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "foundation/App.h"
#include "panels/dialogs/SettingsInterface.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(BurgerMenu);

namespace {

constexpr float burgerFade = 0.3f;

}  // namespace

void BurgerMenu::Describe(engine::Fields& fields) {
    CornerMenu::Describe(fields);
    fields("homeBtn", homeBtn)("settingsBtn", settingsBtn)("logoutBtn", logoutBtn);
    fields("user", user)("userContent", userContent)("contentObject", contentObject)("colors", colors);
    fields("bigHitContent", bigHitContent);
}

void BurgerMenu::OnEnable() {
    CornerMenu::OnEnable();
    const auto bind = [this](const engine::Ref<engine::Button>& entry, void (*action)()) {
        Listen(entry->OnClick, [this, action] {
            CloseInstantly();
            action();
        });
    };
    bind(homeBtn, APIInterface::LoadMother);
    bind(logoutBtn, APIInterface::AttemptLogout);
    bind(settingsBtn, [] { SettingsInterface::instance->Open(); });
    Listen(UserAPI::onLogin, &BurgerMenu::ShowEntries);
    Listen(UserAPI::onLogout, &BurgerMenu::LoginChanged);
    Listen(engine::TheScenes().OnLoaded, [this](const std::string&, engine::SceneMode) { ShowEntries(); });
}

bool BurgerMenu::HasButton() const {
    return !App::IsMotherScene(App::IndexOfScene(engine::TheScenes().Active()));
}

void BurgerMenu::Open() {
    if (!Active())
        for (const auto& content : {userContent, bigHitContent}) content->SetActive(false);
    CornerMenu::Open();
    ShowEntries();
    engine::FadeTo(menuButton->Object(), 0, burgerFade);
}

void BurgerMenu::OpenUser() {
    Open();
    userContent->SetActive(true);
}

void BurgerMenu::Disappear() {
    engine::FadeTo(menuButton->Object(), 1, burgerFade);
    CornerMenu::Disappear();
}

void BurgerMenu::LoginChanged() {
    CloseInstantly();
    ShowEntries();
}

void BurgerMenu::ShowEntries() {
    const bool isInGame = HasButton();
    ShowMenuButton();
    homeBtn->Object().SetActive(isInGame);
    settingsBtn->Object().SetActive(!isInGame);
    user->SetActive(APIInterface::IsUserLoggedIn());
    logoutBtn->Object().SetActive(APIInterface::IsUserLoggedIn());
    UpdateColors();
}

void BurgerMenu::UpdateColors() {
    size_t count = 0;
    for (const auto& entry : contentObject->Children())
        if (auto* picture = entry->Get<engine::Picture>();
            picture && entry->IsSwitchedOn() && !colors.empty())
            picture->style.tint = colors[count++ % colors.size()];
}

}  // namespace casino
