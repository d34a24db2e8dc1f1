#include "services/startup/LoadSceneManager.h"

#include "foundation/dialogs/AlertPanel.h"
#include "services/loading/Loader.h"
#include "services/startup/PermissionManager.h"
#include "services/startup/StartUpObjects.h"

namespace casino {

REGISTER_COMPONENT(LoadSceneManager);

namespace {

constexpr double firstGlance = 0.5;
// Systems older than this one asked when the app was installed.
constexpr int firstAskingSystem = 23;

constexpr const char* explanation =
    "The following permissions are required in order for the app to function as intended:\n"
    "<b>-Access photos, media and files:</b>\n"
    "Allows us to save offline data, such as username and score.\n"
    "<b>-Access this device's location:</b>\n"
    "Allows us to tailor adverts to your locale.";

}  // namespace

engine::Routine LoadSceneManager::StartUp() {
    co_await engine::Seconds(firstGlance);
    co_await AskForPermissions();
    if (DeviceCheck::IsSupported())
        Loader::instance->LoadMotherScene(App::Scenes::Mother);
    else
        AlertPanel::instance->ForceLockApp("Sorry, your device is not supported.");
}

// The app starts whatever the answer is.
engine::Routine LoadSceneManager::AskForPermissions() {
    const engine::Ref<PermissionManager> permissions = PermissionManager::instance;
    if (!permissions || permissions->GetSDKVersion() < firstAskingSystem) co_return;

    std::vector<std::string> missing = {"WRITE_EXTERNAL_STORAGE", "ACCESS_FINE_LOCATION"};
    std::erase_if(missing,
                  [&](const auto& permission) { return permissions->PermissionGranted(permission); });
    if (missing.empty()) co_return;

    const auto isAnswered = std::make_shared<bool>(false);
    const auto answer = [isAnswered] { *isAnswered = true; };
    const auto request = [permissions, missing, answer] { permissions->RequestPermissions(missing, answer); };
    if (missing.size() == 1)
        request();
    else
        permissions->CreateAlertDialog("Permissions", explanation, "Proceed", request, answer);
    while (!*isAnswered) co_await engine::NextFrame();
}

}  // namespace casino
