// A developer's last round of poker, for the testing panel to post. Cards are evaluation codes.
#pragma once

#include <span>
#include <string>

#include "foundation/catalogue/Game.h"
#include "foundation/catalogue/GameFamily.h"

namespace casino {

class UserGameData {
public:
    // Forgets the round before.
    static void OnDeal(int startCredits);
    static void OnDealt(std::span<const int> cards, int totalBet, Game game, GameFamily family,
                        bool isTracking);
    static void OnDrawn(std::span<const int> cards, std::span<const bool> held);
    static void OnRollupComplete(int win, int endCredits);

    static bool DataValid();
    static std::string GetData();
    static void Clear();
};

}  // namespace casino
