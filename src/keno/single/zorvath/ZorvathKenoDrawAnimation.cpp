#include "keno/single/zorvath/ZorvathKenoDrawAnimation.h"

#include "keno/single/nesbryn/NesbrynKenoAudio.h"
#include "keno/single/nesbryn/NesbrynKenoBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(ZorvathKenoDrawAnimation);

void ZorvathKenoDrawAnimation::CallOnChosenDrawn(int value) {
    OnChosenDrawn.Raise(value);
    NesbrynKenoBoard& board = *Instance<NesbrynKenoBoard>();
    if (!board.IsChosenAHit(value)) return;
    board.SpawnLightning(value);
    NesbrynKenoAudio::Strike();
}

}  // namespace casino::keno
