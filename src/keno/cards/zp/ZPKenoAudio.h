// The sounds of ZP keno: a gust for the multipliers that come into play, the stronger the higher they are.
#pragma once

#include "keno/core/KenoAudio.h"

namespace casino::keno {

class ZPKenoAudio : public KenoAudio {
public:
    static void PlayMultiplier(int highest);
};

}  // namespace casino::keno
