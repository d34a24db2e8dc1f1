#include "services/startup/PermissionManager.h"

#include "engine/EnumName.h"
#include "engine/Log.h"
#include "engine/devices/DevicePermissions.h"
#include "foundation/ports/Alerts.h"

namespace casino {

REGISTER_COMPONENT(PermissionManager);

using engine::DevicePermissions;

namespace {

std::string WholeName(const std::string& permission) { return "android.permission." + permission; }

}  // namespace

bool PermissionManager::PermissionGranted(const std::string& permission) const {
    const DevicePermissions::State state = engine::ThePermissions().check(WholeName(permission));
    engine::log::Info("Permission {} state is {}", permission, engine::EnumName(state));
    return state == DevicePermissions::State::Granted;
}

void PermissionManager::RequestPermissions(const std::vector<std::string>& permissions,
                                           std::function<void()> onAnswer) {
    if (onAnswer) permissionCallback = std::move(onAnswer);
    std::vector<std::string> names;
    for (const std::string& permission : permissions) names.push_back(WholeName(permission));
    engine::ThePermissions().request(names, [self = engine::Ref<PermissionManager>(this)] {
        if (self && self->permissionCallback) self->permissionCallback();
    });
}

void PermissionManager::CreateAlertDialog(const std::string& title, const std::string& text,
                                          const std::string& button, std::function<void()> onConfirmed,
                                          std::function<void()> onCancelled) {
    if (!Alerts::instance) return onConfirmed();
    Alerts::instance->Ask(text, {.header = title, .yes = button, .showCancel = false, .hasTags = true},
                          std::move(onConfirmed), std::move(onCancelled));
}

int PermissionManager::GetSDKVersion() const { return engine::ThePermissions().sdkVersion; }

}  // namespace casino
