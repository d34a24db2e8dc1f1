// Everything that the player stakes on one deal.
#pragma once

#include <algorithm>
#include <vector>

namespace casino::poker {

// The stake of one hand, or in a line game of one line of one grid.
struct HandBet {
    int coins = 0;
    int bonus = 0;
    int side = 0;  // a game's own second stake, such as a bet on the dealt hand

    int Total() const { return coins + bonus + side; }
    bool operator==(const HandBet&) const = default;
};

struct Bet {
    std::vector<HandBet> hands;  // those that play come first
    int lines = 1;
    int fixedBonus = 0;  // once per deal, however many hands play

    int HandsPlayed() const {
        return static_cast<int>(
            std::ranges::count_if(hands, [](const HandBet& hand) { return hand.coins > 0; }));
    }
    int Total() const {
        int total = fixedBonus;
        for (const HandBet& hand : hands) total += hand.Total() * lines;
        return total;
    }
    bool operator==(const Bet&) const = default;
};

}  // namespace casino::poker
