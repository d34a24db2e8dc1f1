// The custom-pays menu: the pay tables that a player can choose from, by base game.
#pragma once

#include <string>
#include <vector>

#include "foundation/catalogue/GameFamily.h"

namespace casino::poker {

// One pay table of the menu. The game finds its own by family and by the very text of the return.
struct CustomPaytableInfo {
    GameFamily family;
    std::string header;
    std::string percentage;  // without a percent sign
};

struct FamilyPaytable {
    GameType gameType;
    bool ignoreHandCount;  // offered in every game, or only in those with this many hands:
    int handCount;
    std::vector<CustomPaytableInfo> paytables;  // at most 12 fit the menu
};

// The groups that every game offers, best return first.
std::vector<FamilyPaytable> StandardCustomPays();

}  // namespace casino::poker
