// Fixed changes to a layout on a phone with a notch, for what reaches the screen's edge and has no
// iPhoneXPaddingHelper around it.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class iPhoneXLayout : public engine::Component {
protected:
    void OnStart() override;
    virtual void OnIphoneXDetected() = 0;
};

// For an object that stretches.
class iPhoneXBannerRectLayout : public iPhoneXLayout {
protected:
    void OnIphoneXDetected() override;
};

// For the GridLayout beside it.
class iPhoneXGameGridLayout : public iPhoneXLayout {
protected:
    void OnIphoneXDetected() override;
};

}  // namespace casino
