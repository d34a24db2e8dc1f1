// How the running game is being played. The shell around the game writes it; rounds ask it before they are
// posted.
#pragma once

namespace casino {

enum class GameMode { Training, Tracking };

struct PlayMode {
    // The catalogue id of the running game, -1 outside games. Keys of stored choices are built on it.
    static inline int gameId = -1;
    static inline GameMode current = GameMode::Tracking;
    static bool IsTraining() { return current == GameMode::Training; }
};

}  // namespace casino
