#include "services/notch/iPhoneXPaddingHelper.h"

#include "engine/core/Fields.h"
#include "services/notch/iPhoneXOrientationListener.h"

namespace casino {

REGISTER_COMPONENT(iPhoneXPaddingHelper);

void iPhoneXPaddingHelper::Describe(engine::Fields& fields) { fields("genXPad", genXPad); }

void iPhoneXPaddingHelper::OnEnable() {
    if (!iPhoneXOrientationListener::IsIphoneX()) return;
    if (!originalOffsets) originalOffsets = Object().stretch.value();
    Listen(iPhoneXOrientationListener::OnScreenOrientationChanged, &iPhoneXPaddingHelper::SetPadding);
    // The phone may have been turned while this was hidden.
    SetPadding(engine::TheScreen().orientation);
}

void iPhoneXPaddingHelper::SetPadding(engine::ScreenOrientation orientation) {
    engine::Insets offsets = *originalOffsets;
    if (orientation == engine::ScreenOrientation::LandscapeLeft) offsets.left += genXPad;
    if (orientation == engine::ScreenOrientation::LandscapeRight) offsets.right += genXPad;
    Object().stretch = offsets;
}

}  // namespace casino
