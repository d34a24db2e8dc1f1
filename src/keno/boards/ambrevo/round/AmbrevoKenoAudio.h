// Ambrevo's sounds: a tune that plays once while the balls fly, and the chime of a multiplier.
#pragma once

#include <string>

#include "keno/core/KenoAudio.h"

namespace casino::keno {

class AmbrevoKenoAudio : public KenoAudio {
public:
    static void PlayMultiClip();

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;
    void OnDisable() override;
    void OnBeginDrawAnimation() override { music = PlaySoundOnce(musicLoop); }
    void OnDrawEnded() override { StopMusicLoop(); }

private:
    void StopMusicLoop() const;

    std::string musicLoop, multiClip;
    engine::Voice music, chime;
};

}  // namespace casino::keno
