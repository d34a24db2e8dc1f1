#include "foundation/widgets/TapGuard.h"

#include "engine/Engine.h"
#include "engine/draw/Window.h"

namespace casino {

REGISTER_COMPONENT(TapGuard);

void TapGuard::Cover() {
    Object().blocksTouches = true;
    uncovering.Cancel();
    uncovering = After(0.3, [this] { Object().blocksTouches = false; });
    // The button looks ready all the while, so the mouse pointer over it must not change from a hand to an arrow
    // and back.
    engine::TheWindow().KeepPointer(std::chrono::milliseconds(300));
}

}  // namespace casino
