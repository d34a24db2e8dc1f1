// A light in a button that waits to be pressed: dark for a second, then lit for one, and so on.
#pragma once

#include "engine/core/Component.h"

namespace casino::poker {

class DealLight : public engine::Component {
protected:
    void OnEnable() override;
    void OnFrame() override;

private:
    double deadUntil = 0;  // the last moment at which the button could not be pressed
};

}  // namespace casino::poker
