// Keeps its object, which stretches across the screen, clear of a phone's notch.
#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/devices/DeviceScreen.h"

namespace casino {

class iPhoneXPaddingHelper : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void SetPadding(engine::ScreenOrientation orientation);

    float genXPad = 64;
    std::optional<engine::Insets> originalOffsets;
};

}  // namespace casino
