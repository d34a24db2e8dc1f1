#include "poker/games/wheels/cindreldeluxe/CindrelDeluxeRules.h"

namespace casino::poker {

namespace {

using enum HandResultType;
using Preset = CindrelDeluxePreset;

template <HandResultType... results>
bool IsAmong(HandResultType result) {
    return ((result == results) || ...);
}

constexpr Preset::Kind royals{"Royal Flush", IsAmong<RoyalFlush>};
constexpr Preset::Kind straightFlushes{"Straight Flush", IsAmong<StraightFlush>};
constexpr Preset::Kind fullHouses{"Full House", IsAmong<FullHouse>};
constexpr Preset::Kind flushes{"Flush", IsAmong<Flush>};
constexpr Preset::Kind jacksToFlushes{"Jacks to Flush",
                                      IsAmong<JacksOrBetter, TwoPair, ThreeOfAKind, Straight, Flush>};
constexpr Preset::Kind anyWins{"Jacks or Better", [](HandResultType result) { return result != Nothing; }};
// These name what is too low: a better result counts by whatever name a pay table has for it.
constexpr Preset::Kind threesAndUp{"3 of a Kind or Better", [](HandResultType result) {
                                       return !IsAmong<Nothing, JacksOrBetter, TwoPair>(result);
                                   }};
constexpr Preset::Kind fullHousesAndUp{
    "Full House or Better", [](HandResultType result) {
        return !IsAmong<Nothing, JacksOrBetter, TwoPair, ThreeOfAKind, Straight, Flush>(result);
    }};

std::vector<Card> InSuit(Card::Suit suit, std::initializer_list<Card::Value> values) {
    std::vector<Card> cards;
    for (const Card::Value value : values) cards.emplace_back(value, suit);
    return cards;
}

std::vector<Preset> MakePresets() {
    using enum Card::Value;
    using enum Card::Suit;
    const std::vector<Card> fourHearts = InSuit(Hearts, {Two, Five, Eight, Ten});
    const std::vector<Card> twoPairs{{Eight, Diamonds}, {Eight, Hearts}, {Seven, Spades}, {Seven, Clubs}};
    // clang-format off
    return {
        {1, 10, InSuit(Spades, {Jack, Queen, King, Ace}),
         {{jacksToFlushes, {{0, 200}, {5, 300}, {7, 500}}}, {royals, {{1, 1000}, {2, 4000}}}}},
        {3, 50, fourHearts, {{flushes, {{0, 100}, {10, 200}, {13, 500}, {16, 1000}}}}},
        {4, 100, twoPairs, {{fullHouses, {{0, 100}, {8, 200}, {11, 300}, {14, 750}}}}},
        {4, 3, InSuit(Spades, {Queen, King, Ace}), {{anyWins, {{0, 75}, {1, 125}, {2, 250}, {3, 600}}}}},
        {3, 50, fourHearts, {{flushes, {{0, 125}, {8, 175}, {12, 300}, {15, 600}}}}},
        {3, 10, {{Ace, Clubs}, {Ace, Spades}}, {{threesAndUp, {{0, 100}, {1, 125}, {2, 250}, {3, 350}, {4, 800}}}}},
        {3, 5, InSuit(Hearts, {Queen, King, Ace}), {{anyWins, {{0, 100}, {2, 150}, {3, 250}, {4, 500}, {5, 1000}}}}},
        {3, 10, InSuit(Spades, {Two, Three, Four, Ace}),
         {{jacksToFlushes, {{0, 100}, {3, 150}, {5, 250}}}, {straightFlushes, {{1, 500}, {2, 1500}}}}},
        {3, 100, twoPairs, {{fullHouses, {{0, 75}, {6, 150}, {10, 250}, {13, 500}, {16, 1000}}}}},
        {3, 10, InSuit(Clubs, {Queen, King, Ace}), {{threesAndUp, {{0, 100}, {1, 250}, {2, 500}, {3, 1000}}}}},
        {3, 5, {{King, Diamonds}, {King, Clubs}, {King, Hearts}},
         {{fullHousesAndUp, {{0, 100}, {1, 250}, {2, 500}, {3, 1500}}}}},
    };
    // clang-format on
}

}  // namespace

bool IsEvalEligibleForBonus(HandResultType result, int wildDeuces) {
    if (result == ThreeOfAKind) return wildDeuces == 0;
    if (result == FourOfAKind) return wildDeuces != 2 && wildDeuces != 4;
    return IsAmong<FourTwoPlusAce, FourW, FiveOfAKind_Aces, FiveOfAKind_3Thru5, FiveOfAKind_6ThruK,
                   FiveK_1Deuce, FiveK, FourOfAKind_AceKicker, FourOfAKind_234Kicker, FourOfAKind_Aces,
                   FourOfAKind_234, FourOfAKind_5ThruK, FourOfAKind_JQK, FourOfAKind_2ThruT, FourOfAKind_JV,
                   FourOfAKind_5ThruKJV, FullHouse>(result);
}

std::optional<size_t> CindrelDeluxePreset::CategoryOf(HandResultType result) const {
    for (size_t index = 0; index < categories.size(); ++index)
        if (categories[index].kind.counts(result)) return index;
    return std::nullopt;
}

CindrelDeluxePreset::Place CindrelDeluxePreset::PayingRow(std::span<const int> tallies) const {
    Place paying{};
    for (size_t category = 0; category < categories.size(); ++category)
        for (size_t row = 0; row < categories[category].rows.size(); ++row)
            if (tallies[category] >= categories[category].rows[row].from) paying = {category, row};
    return paying;
}

const std::vector<CindrelDeluxePreset>& CindrelDeluxePresets() {
    static const std::vector<Preset> presets = MakePresets();
    return presets;
}

}  // namespace casino::poker
