#include "keno/cards/zp/ZPKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoAudio);

void ZPKenoAudio::PlayMultiplier(int highest) {
    PlaySoundOnce(highest >= 6 ? "zp-multi-high" : highest >= 4 ? "zp-multi-medium" : "zp-multi-low");
}

}  // namespace casino::keno
