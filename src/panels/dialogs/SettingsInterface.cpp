#include "panels/dialogs/SettingsInterface.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "engine/ui/ListLayout.h"
#include "foundation/bundles/AssetBundleManager.h"
#include "foundation/pictures/WebImageCache.h"
#include "foundation/ports/Account.h"
#include "foundation/ports/Alerts.h"
#include "foundation/ports/LobbyForms.h"
#include "panels/dialogs/ThemeInterface.h"
#include "services/loading/Loader.h"
#include "services/privacy/DataPrivacyInterface.h"
#include "services/startup/AppSetup.h"
#include "webclient/APIInterface.h"
#include "webclient/Persistence.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(SettingsInterface);

namespace {

constexpr const char* purgedKey = "shouldPurgeGames";

bool IsLobby(const std::string& scene) { return scene == App::GetScene(App::Scenes::Mother); }

void InLobby(const std::function<void()>& action) {
    if (IsLobby(engine::TheScenes().Active()))
        action();
    else
        SceneLoader::instance->LoadMotherScene(App::Scenes::Mother, action);
}

void PurgeGames() {
    SettingsInterface::DeleteGames();
    engine::ThePreferences().SetInt(purgedKey, 1);
    engine::ThePreferences().Save();
}

// A game stores its credits as it closes, so it has to be closed first.
void DeleteLocalSave() {
    InLobby([] {
        Account::instance->LogOut([] {
            Persistence::DeleteAll();
            WebImageCache::ClearCache();
            // The next visit to the lobby would delete what has been downloaded by then.
            PurgeGames();
            UserAPI::LogOut();
            engine::log::Info("Confirm Delete Local Save!");
        });
    });
}

std::string WarningOfWaitingRounds() {
    const size_t count = Persistence::Rounds().size();
    if (count == 0) return {};
    return fmt::format(
        "\n\n{} not reached Lumora yet, and will be lost.",
        count == 1 ? "One round that you played has" : fmt::format("{} rounds that you played have", count));
}

}  // namespace

void SettingsInterface::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("rows", rows)("changePhotoButton", changePhotoButton)("themeBtn", themeBtn);
    fields("updateEmailBtn", updateEmailBtn)("gdprSettingsBtn", gdprSettingsBtn);
    fields("deleteGamesButton", deleteGamesButton)("deleteLocalSaveButton", deleteLocalSaveButton);
}

void SettingsInterface::OnEnable() {
    DialogPanel::OnEnable();
    const auto bind = [this](const engine::Ref<engine::Button>& button, std::function<void()> action) {
        Listen(button->OnClick, [this, action] {
            Close();
            action();
        });
    };
    bind(changePhotoButton, [] { LobbyForms::InLobby(&LobbyForms::OpenPhotoCrop); });
    bind(updateEmailBtn, [] { LobbyForms::OpenInLobby(LobbyForms::LoginInterfaceType::UpdateEmail); });
    bind(themeBtn, [] { ThemeInterface::instance->Open(); });
    bind(gdprSettingsBtn, [this] { GDPRPressed(); });
    bind(deleteGamesButton, [this] { DeleteGamesPressed(); });
    bind(deleteLocalSaveButton, [this] { DeleteLocalSaveDataPressed(); });
    Listen(UserAPI::onLogin, &SettingsInterface::ChangeLogin);
    Listen(UserAPI::onLogout, &SettingsInterface::ChangeLogin);
    Listen(engine::TheScenes().OnLoaded, &SettingsInterface::PurgeGamesOnFirstUpdateOpen);
}

void SettingsInterface::Open() {
    DialogPanel::Open();
    ChangeLogin();
}

void SettingsInterface::ChangeLogin() {
    for (const auto& button : {changePhotoButton, themeBtn, updateEmailBtn})
        button->Object().SetActive(APIInterface::IsUserLoggedIn());
    rows->LayOutNow();
    trackedPanel->SetSize({trackedPanel->Size().x, rows->Object().Size().y});
}

void SettingsInterface::ComeBack() {
    if (!Loader::IsLoading()) Open();
}

void SettingsInterface::PurgeGamesOnFirstUpdateOpen(const std::string& scene, engine::SceneMode) {
    if (IsLobby(scene) && engine::ThePreferences().GetInt(purgedKey) == 0) PurgeGames();
}

void SettingsInterface::DeleteGames() {
    InLobby([] {
        engine::log::Info(
            "{}", AssetBundleManager::DeleteDownloads() ? "Cache Clean success" : "Cache clean failed");
        if (AppSetup::instance) AppSetup::instance->ResetToDefaults();
        OnGamesDeleted.Raise();
    });
}

void SettingsInterface::AskBeforeDeleting(const std::string& question, void (*deletion)()) {
    Alerts::instance->Ask(
        question, {.pauseGame = true},
        [this, deletion] {
            deletion();
            ComeBack();
        },
        [this] { ComeBack(); });
}

void SettingsInterface::DeleteGamesPressed() {
    AskBeforeDeleting(
        fmt::format("Are you sure you want to delete all games from the {} app?", App::BuildOf().brand),
        DeleteGames);
}

void SettingsInterface::DeleteLocalSaveDataPressed() {
    AskBeforeDeleting(
        fmt::format(
            "Are you sure you want to delete all your local save data from the {} app? This will not affect "
            "the stats synced with your Lumora account.\n\n"
            "Members are signed out, and games have to be downloaded again. Whatever a game holds ready for "
            "your next round, such as a multiplier, will be lost.{}",
            App::BuildOf().brand, WarningOfWaitingRounds()),
        DeleteLocalSave);
}

void SettingsInterface::GDPRPressed() {
    privacyClosed = DataPrivacyInterface::instance->OnClosed.Add(this, [this] {
        privacyClosed.End();
        ComeBack();
    });
    DataPrivacyInterface::instance->Open();
}

}  // namespace casino
