// Zillane's sounds: the voices of the animals, the barn's tunes and the registers of the banks.
#pragma once

#include <string_view>

#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/games/multipliers/zillane/ZillaneMultiplier.h"

namespace casino::poker {

class ZillaneAudioManager : public AudioManagerBehaviour {
public:
    static void PlayAnimalAppears(ZillaneAnimal animal);
    static void PlayAnimalGrows(ZillaneAnimal animal);
    static void PlayAnimalBlows(ZillaneAnimal animal);
    static void PlayPop() { Play("pop"); }
    static void PlayMultiplierDistributed();
    static void PlayRegisterUp(int meter);
    static void PlayRegisterDown() { Play("register-down"); }
    static void PlayLoseOnDrawSound() { Play("lose"); }

private:
    static void Play(std::string_view clip);
};

}  // namespace casino::poker
