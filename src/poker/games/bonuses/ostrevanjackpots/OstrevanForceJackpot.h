// A button of the card picker like its base, which also makes the top hand's wheel stop on the jackpot, and
// closes the picker.
#pragma once

#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotForce4K.h"

namespace casino::poker {

class OstrevanForceJackpot : public OstrevanJackpotForce4K {
protected:
    void OnButtonClicked() override;
};

}  // namespace casino::poker
