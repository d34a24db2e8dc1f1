// The percentages of a game whose feature changes what its tables return. They take too long to work out
// while the game opens, so `returns SCENE --store` keeps them in the scene's bundle.
#pragma once

#include <map>
#include <string>

namespace casino::poker {

// By the name of the family, as the player is shown them: {"F0SF0", "99.54"}.
using StoredReturns = std::map<std::string, std::string, std::less<>>;

// Inside its bundle.
std::string StoredReturnsPath(const std::string& scene);
// None for a scene without such a file.
StoredReturns ReadStoredReturns(const std::string& scene);

// "99.54" for 0.995439.
std::string AsPercentage(double share);

}  // namespace casino::poker
