// The control bar, on which COLLECT waits for the fanfare of a hand that was held whole.
#pragma once

#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

class OstrevanPlayScreen : public PlayScreenInterfaceBehaviour {
public:
    void Jam() override;
    static bool IsAllHeldSoundPlaying();
};

}  // namespace casino::poker
