// The sounds of the games with free games. Those of hits and misses in a bonus belong to its spots' look,
// those of the doors to the doors.
#pragma once

#include "keno/core/KenoAudio.h"

namespace casino::keno {

class HalvessaKenoAudio : public KenoAudio {
public:
    // The last ball has earned the free games.
    static void HitFinal() { PlaySoundOnce("halvessa-hit-final"); }
};

}  // namespace casino::keno
