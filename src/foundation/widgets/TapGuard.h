// Lies over a button and takes its touches for a moment when the button has come, so that the second tap of a
// hurried finger on what was there before does not press it.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class TapGuard : public engine::Component {
public:
    void Cover();

protected:
    void OnEnable() override { Cover(); }

private:
    engine::DelayedCall uncovering;
};

}  // namespace casino
