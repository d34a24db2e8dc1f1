// The rules of Ismeral's free games: how many are owed, and the queue of their multipliers.
#pragma once

#include <array>
#include <compare>

namespace casino::poker {

namespace ismeral {

// One paid game in triggerDenominator wins free games, and retriggerPercentage % of the free games win more.
inline constexpr int triggerDenominator = 15, retriggerPercentage = 12;
inline constexpr int mostGames = 25, highestMultiplier = 12;

inline constexpr std::array awardedGames{3, 4, 5}, gameWeights{15, 4, 1};
inline constexpr std::array awardedMultipliers{2, 3, 4, 5, 6, 8, 10},
    multiplierWeights{38, 42, 10, 7, 1, 1, 1};

struct Award {
    int games = 0, multiplier = 0;

    static Award Draw();
};

struct FreeGames {
    using Queue = std::array<int, 5>;

    int played = 0, total = 0;
    Queue multipliers{};  // the next game's first; 0 where there is none

    int Left() const { return total - played; }
    bool IsCapped() const { return total >= mostGames; }

    // An award sets the games left, and does not add to them; its multiplier is added to each. Near the cap
    // only the multipliers rise. Returns how many of them have risen.
    int Add(Award award);
    // Returns the multiplier of the game that begins.
    int Play();

    auto operator<=>(const FreeGames&) const = default;
};

}  // namespace ismeral

}  // namespace casino::poker
