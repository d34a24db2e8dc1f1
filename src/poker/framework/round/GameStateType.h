// The states of a poker round.
#pragma once

#include <cstdint>

namespace casino::poker {

enum class GameStateType : std::uint8_t {
    None,
    WaitingForDeal,
    Dealing,
    WaitingForDraw,
    Drawing,
    CollectWinnings,
    Custom,  // between two states, while the change is locked
    Pause,   // within a round, for a show
};

}  // namespace casino::poker
