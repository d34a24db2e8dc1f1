// The games that have been played on this device, each once, the newest last.
#pragma once

#include <string>
#include <vector>

#include "foundation/catalogue/Game.h"

namespace casino {

struct GameHistory {
    std::vector<Game> games;

    void AddGame(Game game);
    std::string Serialize() const;
    // Whatever is not a game, or not a history at all, is ignored.
    static GameHistory CreateFromJson(const std::string& text);
};

}  // namespace casino
