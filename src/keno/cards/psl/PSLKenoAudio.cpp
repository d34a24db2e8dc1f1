#include "keno/cards/psl/PSLKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(PSLKenoAudio);

void PSLKenoAudio::PlayBonusRoll() { PlaySoundOnce("psl-bonus-roll"); }
void PSLKenoAudio::PlayBonusStop() { PlaySoundOnce("psl-bonus-stop"); }

}  // namespace casino::keno
