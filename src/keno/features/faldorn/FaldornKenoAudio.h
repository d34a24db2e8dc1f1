// The sounds of the egg games. The volcano rumbles in place of the ball machine.
#pragma once

#include "keno/core/KenoAudio.h"

namespace casino::keno {

class FaldornKenoAudio : public KenoAudio {
public:
    FaldornKenoAudio() { machine = "faldorn-eruption"; }

    static void PlayDinoEggDraw() { PlaySoundOnce("faldorn-egg-laid"); }
    static void PlayDinoEggHatch() { PlaySoundOnce("faldorn-egg-hatch"); }
    static void PlayPterodactylScreech() { PlaySoundOnce("faldorn-screech"); }
    static void PlayDinoBones() { PlaySoundOnce("faldorn-bones"); }
};

}  // namespace casino::keno
