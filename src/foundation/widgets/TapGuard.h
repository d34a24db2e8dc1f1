// Lies over a button and takes its touches for a moment when the button has come, so that nobody presses it who
// meant what was there before. Double taps alone need no guard (Input::IsSecondTap); this also holds back the
// Return key, and guards what comes by itself.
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
