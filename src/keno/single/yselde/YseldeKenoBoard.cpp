#include "keno/single/yselde/YseldeKenoBoard.h"

#include "keno/single/yselde/YseldeKenoAudio.h"
#include "keno/single/yselde/YseldeKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(YseldeKenoBoard);

void YseldeKenoBoard::PlayHitSound(int number) {
    Instance<YseldeKenoGame>()->IsBonusDraw() ? YseldeKenoAudio::PlayBonusHit()
                                              : KenoBoard::PlayHitSound(number);
}

}  // namespace casino::keno
