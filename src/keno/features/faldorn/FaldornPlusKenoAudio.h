// The sounds of the egg games that have extra balls.
#pragma once

#include "keno/features/faldorn/FaldornKenoAudio.h"

namespace casino::keno {

class FaldornPlusKenoAudio : public FaldornKenoAudio {
public:
    static void PlayBonusYell() { PlaySoundOnce("faldorn-yell"); }
};

}  // namespace casino::keno
