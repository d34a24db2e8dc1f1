// How the running game is being played. The shell around the game writes it; rounds ask it before they are
// posted.
#pragma once

namespace casino {

enum class GameMode { Training, Tracking };

// Whether a game's scene is made for the whole width of a phone.
enum class GameSize { Widescreen, NonWidescreen };

struct PlayMode {
    static inline GameMode current = GameMode::Tracking;
    static bool IsTraining() { return current == GameMode::Training; }
};

}  // namespace casino
