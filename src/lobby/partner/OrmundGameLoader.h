// Knows the scene in which the partner would show each game. It opens none of them.
#pragma once

#include <string>

#include "lobby/games/AppConfig.h"

namespace casino {

class OrmundGameLoader {
public:
    // Only makes sure that this build has the game.
    static void LoadGame(Game game);
    static std::string GetLoadScene(const GameConfig& config);

private:
    static std::string GetDDBSceneForGame(const GameConfig& config);
};

}  // namespace casino
