#include "services/notch/iPhoneXLayout.h"

#include "engine/ui/ListLayout.h"
#include "services/notch/iPhoneXOrientationListener.h"

namespace casino {

REGISTER_COMPONENT(iPhoneXBannerRectLayout);
REGISTER_COMPONENT(iPhoneXGameGridLayout);

void iPhoneXLayout::OnStart() {
    if (iPhoneXOrientationListener::IsIphoneX()) OnIphoneXDetected();
}

void iPhoneXBannerRectLayout::OnIphoneXDetected() { Object().stretch.value().left = 115; }

void iPhoneXGameGridLayout::OnIphoneXDetected() {
    auto& grid = Need<engine::GridLayout>();
    grid.padding.left = 45;
    grid.spacing.x = 15;
}

}  // namespace casino
