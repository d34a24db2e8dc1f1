// The sounds of the offer of extra balls.
#pragma once

#include "keno/core/KenoAudio.h"

namespace casino::keno {

class YseldeKenoAudio : public KenoAudio {
public:
    static void PlayBonusStart() { PlaySoundOnce("yselde-bonus-start"); }
    static void PlayBonusHit() { PlaySoundOnce("yselde-bonus-hit"); }
    // Plays for as long as the offer is open.
    void PlayBonusAnimation() { bonusAnimationSource = PlaySoundLoop("yselde-offer"); }
    void StopBonusAnimation();

protected:
    void OnDisable() override;

private:
    engine::Voice bonusAnimationSource;
};

}  // namespace casino::keno
