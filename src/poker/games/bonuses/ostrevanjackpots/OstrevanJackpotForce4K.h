// A button of the card picker that picks the four cards that earn a wheel.
#pragma once

#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class OstrevanJackpotForce4K : public BusListener {
protected:
    void OnEnable() override;
    virtual void OnButtonClicked();
};

}  // namespace casino::poker
