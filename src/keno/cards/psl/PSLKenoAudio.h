// The sounds of PSL keno: the reel that turns, and its stop.
#pragma once

#include "keno/core/KenoAudio.h"

namespace casino::keno {

class PSLKenoAudio : public KenoAudio {
public:
    static void PlayBonusRoll();
    static void PlayBonusStop();
};

}  // namespace casino::keno
