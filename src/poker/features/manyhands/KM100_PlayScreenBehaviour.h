// The play bar of a game with many hands. It has two speeds, normal and turbo, and remembers the one chosen.
#pragma once

#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

class KM100_PlayScreenBehaviour : public PlayScreenInterfaceBehaviour {
public:
    KM100_PlayScreenBehaviour() { savesTurbo = true; }
};

}  // namespace casino::poker
