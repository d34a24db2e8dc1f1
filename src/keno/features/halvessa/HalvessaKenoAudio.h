// The sounds of the games with free games. Those of hits and misses in a bonus are set by its SpotLook, those
// of the doors by BonusDoors.
#pragma once

#include "keno/core/KenoAudio.h"

namespace casino::keno {

class HalvessaKenoAudio : public KenoAudio {
public:
    // The last ball has earned the free games.
    static void HitFinal() { PlaySoundOnce("halvessa-hit-final"); }
};

}  // namespace casino::keno
