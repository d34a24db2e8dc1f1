#include "lobby/redesign/GameHistory.h"

#include <nlohmann/json.hpp>

namespace casino {

void GameHistory::AddGame(Game game) {
    std::erase(games, game);
    games.push_back(game);
}

std::string GameHistory::Serialize() const { return nlohmann::json{{"games", games}}.dump(); }

GameHistory GameHistory::CreateFromJson(const std::string& text) {
    GameHistory history;
    const auto stored = nlohmann::json::parse(text, nullptr, false);
    if (!stored.contains("games")) return history;
    for (const auto& value : stored["games"])
        if (value.is_number_unsigned() && value < static_cast<int>(Game::Null))
            history.AddGame(value.get<Game>());
    return history;
}

}  // namespace casino
