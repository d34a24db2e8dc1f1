// Whether the window stands for a phone with a notch, and which way round that phone is held.
#pragma once

#include "engine/core/RunState.h"

namespace engine {

// In LandscapeLeft the notch is at the left edge, in LandscapeRight at the right one.
enum class ScreenOrientation : uint8_t { Portrait, LandscapeLeft, LandscapeRight };

struct DeviceScreen {
    bool hasNotch = false;
    ScreenOrientation orientation = ScreenOrientation::LandscapeLeft;

    void TurnOver() {
        using enum ScreenOrientation;
        orientation = orientation == LandscapeLeft ? LandscapeRight : LandscapeLeft;
    }
};

inline DeviceScreen& TheScreen() { return RunState<DeviceScreen>(); }

}  // namespace engine
