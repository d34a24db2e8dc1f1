// How the running game is being played. The shell around the game sets it. Rounds that are played in training
// are not posted.
#pragma once

#include "engine/core/RunState.h"

namespace casino {

enum class GameMode : uint8_t { Training, Tracking };

// Whether a game's scene is made for the whole width of a phone.
enum class GameSize : uint8_t { Widescreen, NonWidescreen };

struct PlayMode {
    GameMode mode = GameMode::Tracking;

    static GameMode& Current() { return engine::RunState<PlayMode>().mode; }
    static bool IsTraining() { return Current() == GameMode::Training; }
};

}  // namespace casino
