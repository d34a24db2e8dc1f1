// Base of the lobby's parts that are updated when they appear, and whenever the player's record changes.
#pragma once

#include "engine/core/Component.h"
#include "webclient/UserAPI.h"

namespace casino {

class MotherLoggedInArea : public engine::Component {
protected:
    void OnEnable() override {
        Listen(UserAPI::onLogin, &MotherLoggedInArea::UpdateUI);
        Listen(UserAPI::onLogout, &MotherLoggedInArea::UpdateUI);
        UpdateUI();
    }

    virtual void UpdateUI() = 0;
};

}  // namespace casino
