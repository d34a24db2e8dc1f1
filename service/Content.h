// content.json: the games, the first accounts, and what the lobby shows.
#pragma once

#include <filesystem>

#include <nlohmann/json.hpp>

namespace service {

// Throws when a key is missing or not known. Logs a warning for each gold or hidden game that is missing from
// the list of games.
nlohmann::json ReadContent(const std::filesystem::path& file);

}  // namespace service
