// On a phone with a notch, watches which way round it is held. It also puts the picture of the notch, which a
// window lacks, at that edge. On any other device it removes itself at once.
#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/devices/DeviceScreen.h"

namespace casino {

class iPhoneXOrientationListener : public engine::Component {
public:
    static inline engine::Event<engine::ScreenOrientation> OnScreenOrientationChanged;

    static bool IsIphoneX() { return engine::TheScreen().hasNotch; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    void Poll();

    engine::Ref<engine::SceneObject> notch;
    std::optional<engine::ScreenOrientation> lastOrientation;
};

}  // namespace casino
