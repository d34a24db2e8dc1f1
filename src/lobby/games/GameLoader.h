// Decides whether the player may play a game now, and either hands it to the loader or tells them why not.
#pragma once

#include "foundation/catalogue/GameFamily.h"
#include "lobby/games/AppConfig.h"

namespace casino {

class GameLoader {
public:
    // The one that guests may play.
    static Game FreeGame();
    static void LoadFreeGame();
    static void LoadGame(Game game);
    static bool IsPlayValid(const GameConfig& config);

private:
    // With a game type, a poker game opens at its table instead of its menu.
    static void Load(Game game, GameType type);
    static void OnPollConnectionComplete(const GameConfig& config, GameType type);
};

}  // namespace casino
