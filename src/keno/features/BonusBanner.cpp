#include "keno/features/BonusBanner.h"

#include "engine/core/Fields.h"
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
    banner->SetActive(false);
}

}  // namespace casino::keno
