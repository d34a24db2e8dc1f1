#include "poker/games/bonuses/mendrix/MendrixRules.h"

#include <algorithm>

#include "poker/cards/HandResults.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

namespace {

// 0 is the best.
int RankOfPair(const Card& one, const Card& other, bool areDeucesWild) {
    using enum Card::Value;
    using Pair = std::pair<Card::Value, Card::Value>;
    static constexpr Pair wild[]{{Ten, Jack}, {Ten, Queen}, {Jack, Queen}, {Jack, King}, {Queen, King},
                                 {Ten, King}, {Queen, Ace}, {King, Ace},   {Jack, Ace},  {Ten, Ace}};
    static constexpr Pair plain[]{{Jack, Queen}, {Jack, King}, {Jack, Ace},  {Queen, King}, {Queen, Ace},
                                  {King, Ace},   {Ten, Jack},  {Ten, Queen}, {Ten, King},   {Ten, Ace}};
    const auto& order = areDeucesWild ? wild : plain;
    const auto isIt = [a = one.GetValue(), b = other.GetValue()](const Pair& pair) {
        return pair == Pair{a, b} || pair == Pair{b, a};
    };
    return static_cast<int>(std::ranges::find_if(order, isIt) - order);
}

}  // namespace

std::optional<Card::Suit> ChooseRoyalSuit(std::span<const Card> dealt, bool areDeucesWild) {
    using enum Card::Suit;
    std::optional<Card::Suit> chosen;
    std::tuple<size_t, int, std::ptrdiff_t> best;
    for (const Card::Suit suit : {Clubs, Diamonds, Hearts, Spades}) {
        std::vector<Card> royals;
        for (const Card& card : dealt)
            if (IsRoyalOf(suit, card)) royals.push_back(card);
        if (royals.size() < 2) continue;
        const std::tuple promise{royals.size(), -RankOfPair(royals[0], royals[1], areDeucesWild),
                                 std::ranges::count(dealt, suit, &Card::GetSuit)};
        if (chosen && promise <= best) continue;
        chosen = suit;
        best = promise;
    }
    return chosen;
}

int MendrixBonusPay(const Paytable& paytable, HandResultType result) {
    // With this award, every offered table returns between 95 and 101 %.
    constexpr int royalAward = 11000, maximumBet = 5;
    if (IsNaturalRoyal(result)) return royalAward;
    return paytable.CalculateWinnings(result, maximumBet) * (AreDeucesWild(paytable.GetGameType()) ? 3 : 2);
}

}  // namespace casino::poker
