// What the tables of a game return whose feature changes that. It takes too long to work out while the game
// opens, so `returns SCENE --store` keeps it in the scene's bundle.
#pragma once

#include <map>
#include <string>

namespace casino::poker {

// By the name of the family, the share of the full bet that returns: {"F0SF0", 0.99543904}.
using StoredReturns = std::map<std::string, double, std::less<>>;

// Inside its bundle.
std::string StoredReturnsPath(const std::string& scene);
// None for a scene without such a file.
StoredReturns ReadStoredReturns(const std::string& scene);

}  // namespace casino::poker
