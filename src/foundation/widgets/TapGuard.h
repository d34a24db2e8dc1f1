// Lies over a button and takes its touches for a moment when the button has come, so that nobody presses it who
// meant what was there before. Input::IsSecondTap sees to most double taps. This is for those on buttons that
// take turns in one place, such as COLLECT and START, for the Return key, and for what comes by itself.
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
