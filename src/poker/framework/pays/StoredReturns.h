// What the pay tables return in a game whose feature changes that. It takes too long to work out while the
// game opens, so `returns SCENE --store` keeps it in the scene's bundle.
#pragma once

#include <map>
#include <string>

namespace casino::poker {

// The share of the full bet that returns, by the name of the family: {"F0SF0", 0.99543904}.
using StoredReturns = std::map<std::string, double, std::less<>>;

// The path of the file inside the scene's bundle.
std::string StoredReturnsPath(const std::string& scene);
// None for a scene without such a file.
StoredReturns ReadStoredReturns(const std::string& scene);

}  // namespace casino::poker
