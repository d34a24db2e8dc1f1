#include "keno/features/BonusBanner.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "keno/core/KenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(BonusBanner);

void BonusBanner::Describe(engine::Fields& fields) {
    fields("banner", banner)("sound", sound)("seconds", seconds);
}

engine::Routine BonusBanner::BonusAnimation() {
    if (!sound.empty()) KenoAudio::PlaySoundOnce(sound);
    banner->SetActive(true);
    co_await engine::Seconds(seconds);
    engine::FadeTo(Object(), 0, 0.3f).OnDone([this] {
        banner->SetActive(false);
        Object().alpha = 1;
    });
}

}  // namespace casino::keno
