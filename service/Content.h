// content.json: the games, the first accounts, and what the lobby shows.
#pragma once

#include <filesystem>

#include <nlohmann/json.hpp>

namespace service {

// Throws when a key is missing or not known. Warns of games that are gold or hidden but not described.
nlohmann::json ReadContent(const std::filesystem::path& file);

}  // namespace service
