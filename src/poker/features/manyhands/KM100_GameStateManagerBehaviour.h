// The round of a game with many hands, which runs like any other.
#pragma once

#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

class KM100_GameStateManagerBehaviour : public GameStateManagerBehaviour {};

}  // namespace casino::poker
