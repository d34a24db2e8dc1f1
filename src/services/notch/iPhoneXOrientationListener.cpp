#include "services/notch/iPhoneXOrientationListener.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"

namespace casino {

REGISTER_COMPONENT(iPhoneXOrientationListener);

void iPhoneXOrientationListener::Describe(engine::Fields& fields) { fields("notch", notch); }

void iPhoneXOrientationListener::OnWake() {
    if (!IsIphoneX()) return Object().Destroy();
    engine::TheWorld().KeepAcrossScenes(Object());
    Poll();
    Every(0.5, [this] { Poll(); });
}

void iPhoneXOrientationListener::Poll() {
    const engine::ScreenOrientation orientation = engine::TheScreen().orientation;
    if (orientation == engine::ScreenOrientation::Portrait || orientation == lastOrientation) return;
    lastOrientation = orientation;
    const bool isLeft = orientation == engine::ScreenOrientation::LandscapeLeft;
    notch->anchor.x = isLeft ? 0 : 1;
    notch->rotation = isLeft ? 0 : 180;
    OnScreenOrientationChanged.Raise(orientation);
}

}  // namespace casino
