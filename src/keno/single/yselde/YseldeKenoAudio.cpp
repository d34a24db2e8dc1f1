#include "keno/single/yselde/YseldeKenoAudio.h"

#include "engine/Engine.h"

namespace casino::keno {

REGISTER_COMPONENT(YseldeKenoAudio);

void YseldeKenoAudio::StopBonusAnimation() { engine::TheSounds().Stop(bonusAnimationSource); }

void YseldeKenoAudio::OnDisable() {
    KenoAudio::OnDisable();
    StopBonusAnimation();
}

}  // namespace casino::keno
