// Pastrel's sounds: those of the bonus card, and a harp for the bets and the results. The static operations
// do nothing at a table whose sounds are of another class.
#pragma once

#include "poker/features/manyhands/KM100_AudioManagerBehaviour.h"

namespace casino::poker {

class PSLAudioManager : public KM100_AudioManagerBehaviour {
public:
    PSLAudioManager();

    static void PlayMultiplyOpen() { PlayOwn("pastrel-open"); }
    static void PlayMultiplySpin() { PlayOwn("pastrel-spin"); }
    static void PlayMultiplyHit() { PlayOwn("pastrel-hit"); }
    static void PlayMultiplyMoveClip() { PlayOwn("pastrel-flight"); }
    static void PlayMultiplyLanded() { PlayOwn("pastrel-landed"); }
    static void PlayMultiplyXHitClip() { PlayOwn("pastrel-x"); }
    static void PlayDealing() { PlayOwn("pastrel-deal"); }
    static void PlayTurboDeal() { PlayOwn("pastrel-turbo-deal"); }

private:
    static void PlayOwn(std::string_view clip);
};

}  // namespace casino::poker
