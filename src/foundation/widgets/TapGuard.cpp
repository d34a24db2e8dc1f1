#include "foundation/widgets/TapGuard.h"

namespace casino {

REGISTER_COMPONENT(TapGuard);

void TapGuard::Cover() {
    Object().blocksTouches = true;
    uncovering.Cancel();
    uncovering = After(0.3, [this] { Object().blocksTouches = false; });
}

}  // namespace casino
