// Asks the device's owner for what the app may only do with consent, and explains why if need be.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace casino {

class PermissionManager : public engine::Component {
public:
    static inline engine::Ref<PermissionManager> instance;

    // Permissions are named without their prefix: "CAMERA".
    bool PermissionGranted(const std::string& permission) const;
    // Calls back when the owner has answered, whatever the answer was. Without a handler, the latest one is
    // called again.
    void RequestPermissions(const std::vector<std::string>& permissions, std::function<void()> onAnswer);
    void CreateAlertDialog(const std::string& title, const std::string& text, const std::string& button,
                           std::function<void()> onConfirmed, std::function<void()> onCancelled = {});
    int GetSDKVersion() const;

protected:
    void OnWake() override { instance = this; }

private:
    std::function<void()> permissionCallback;
};

}  // namespace casino
