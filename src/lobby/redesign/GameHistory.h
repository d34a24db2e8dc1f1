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
    // What is no game, or no history at all, is passed over.
    static GameHistory CreateFromJson(const std::string& text);
};

}  // namespace casino
