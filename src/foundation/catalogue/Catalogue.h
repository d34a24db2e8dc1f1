// The games that the builds offer, as they are shipped: the keno builds have one list, all others the other.
#pragma once

#include <utility>
#include <vector>

#include "foundation/catalogue/GameInformation.h"

namespace casino {

using Catalogue = std::vector<std::pair<Game, GameInformation>>;

Catalogue KenoCatalogue();
Catalogue PokerCatalogue();

// The game that guests may play. It is built in: its files lie in the bundle "core".
inline constexpr Game freeKenoGame = Game::KenoClassic;
inline constexpr Game freePokerGame = Game::PSL3510;

}  // namespace casino
