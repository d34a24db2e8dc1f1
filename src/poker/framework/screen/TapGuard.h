// Lies over DEAL and DRAW for a moment after one of them has come, so that the second tap of a hurried finger
// on STOP, COLLECT or the other one does not throw a hand away.
#pragma once

#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class TapGuard : public BusListener {
protected:
    void OnEnable() override;

private:
    void Cover();

    engine::DelayedCall uncovering;
};

}  // namespace casino::poker
