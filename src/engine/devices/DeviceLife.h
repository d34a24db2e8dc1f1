// What happens to the app as a whole on its device.
#pragma once

#include "engine/core/Event.h"

namespace engine {

struct DeviceLife {
    // The app goes to the background: its window is minimised, or about to close.
    static inline Event<> OnPause;
    // The player has come back to the app after it lay in the background.
    static inline Event<> OnResume;
    // The app ends. Everything in it still exists.
    static inline Event<> OnQuit;
};

}  // namespace engine
