#include "services/startup/StartUpObjects.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/devices/DeviceFacts.h"
#include "engine/store/Preferences.h"
#include "engine/store/SecretStore.h"
#include "foundation/StoredKeys.h"
#include "foundation/dialogs/AlertPanel.h"
#include "services/startup/VersionText.h"

namespace casino {

REGISTER_COMPONENT(FullGameResponder);
REGISTER_COMPONENT(MemoryCheck);
REGISTER_COMPONENT(StorageCheck);
REGISTER_COMPONENT(VersionUpdateController);

namespace {

constexpr const char* VERSION_INSTALLED_KEY = "last_installed_version";

}  // namespace

void MemoryCheck::OnStart() {
    const int megabytes = engine::DeviceFacts::MegabytesOfMemory();
    if (Suffices(megabytes)) return;
    engine::log::Warning("System memory too low: {}", megabytes);
    Start(LockApp());
}

engine::Routine MemoryCheck::LockApp() {
    co_await engine::Until([] { return static_cast<bool>(AlertPanel::instance); });
    AlertPanel::instance->ForceLockApp("Sorry, your system memory is too low to use this app.");
}

void StorageCheck::OnStart() {
    if (!engine::ThePreferences().IsKept() || !engine::TheSecrets().IsKept()) Start(TellPlayer());
}

engine::Routine StorageCheck::TellPlayer() {
    co_await engine::Until([] { return static_cast<bool>(AlertPanel::instance); });
    AlertPanel::ShowAlert(
        "The app cannot save anything on this device, so it forgets your sign-in when you close it. Is the "
        "storage full?",
        false, false);
}

void VersionUpdateController::OnWake() {
    engine::Preferences& preferences = engine::ThePreferences();
    const std::string installed = preferences.GetText(VERSION_INSTALLED_KEY);
    if (installed == VersionText::Label()) return;
    if (!installed.empty()) {
        engine::log::Debug("App was updated: {}", VersionText::Label());
        preferences.Delete(StoredKeys::reviewPrompted);
    }
    preferences.SetText(VERSION_INSTALLED_KEY, VersionText::Label());
    preferences.Flush();
}

}  // namespace casino
