// A card as one number, as the evaluators, the games and the strategy trainer compute with it: its rank, from
// 0 for a two to 12 for an ace, plus 13 for each suit before its own; the joker is 52 and an empty place -1.
#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <span>

namespace casino::poker {

// The suits are numbered in another order than in Card::Suit.
inline constexpr int C_SPADE = 0, C_CLUB = 1, C_HEART = 2, C_DIAM = 3;
inline constexpr int C_2 = 0, C_3 = 1, C_4 = 2, C_5 = 3, C_6 = 4, C_7 = 5, C_8 = 6, C_9 = 7, C_T = 8, C_J = 9,
                     C_Q = 10, C_K = 11, C_A = 12;
inline constexpr int JACK_SPADES = 9, JACK_CLUBS = 22, JACK_HEARTS = 35, JACK_DIAMONDS = 48;
inline constexpr int ACE_SPADES = 12, ACE_CLUBS = 25, ACE_HEARTS = 38, ACE_DIAMONDS = 51;
inline constexpr int ranksInSuit = 13, cardsInPack = 52;  // without a joker
inline constexpr int JOKER = 52;
inline constexpr int NULL_CARD = -1;

constexpr bool IsCard(int code) { return code >= 0 && code <= JOKER; }

// The cards that count as any other card.
class WildSet {
public:
    constexpr WildSet() = default;
    template <std::convertible_to<std::span<const int>> Codes>
    constexpr WildSet(const Codes& codes) {
        for (int code : std::span<const int>(codes))
            if (IsCard(code)) cards |= std::uint64_t{1} << code;
    }
    constexpr WildSet(std::initializer_list<int> codes) : WildSet(std::span(codes.begin(), codes.size())) {}

    constexpr std::uint64_t Cards() const { return cards; }
    constexpr WildSet operator|(WildSet other) const {
        other.cards |= cards;
        return other;
    }

private:
    std::uint64_t cards = 0;  // one bit per code
};

inline constexpr WildSet noWilds{NULL_CARD};
inline constexpr WildSet deucesWild{0, 13, 26, 39};
inline constexpr WildSet jokerWild{JOKER};

}  // namespace casino::poker
