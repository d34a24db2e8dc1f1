#include "keno/single/zorvath/ZorvathKenoBoard.h"

#include "keno/core/KenoGameStateManager.h"
#include "keno/single/nesbryn/NesbrynKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(ZorvathKenoBoard);

void ZorvathKenoBoard::PlayHitSound(int number) {
    if (KenoGameStateManager::GetState() != KenoGameStateManager::GameState::Bonus)
        return NesbrynKenoBoard::PlayHitSound(number);
    SpawnLightning(number);
    NesbrynKenoAudio::Strike();
}

}  // namespace casino::keno
