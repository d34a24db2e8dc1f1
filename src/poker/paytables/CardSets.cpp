#include "poker/paytables/CardSets.h"

#include <algorithm>
#include <bit>
#include <map>

namespace casino::poker {

namespace {

using Exchange = std::array<int, 4>;  // what each suit becomes

std::vector<Exchange> ExchangesOf(HoldWorth::Suits suits) {
    Exchange exchange{C_SPADE, C_CLUB, C_HEART, C_DIAM};
    if (suits == HoldWorth::Suits::Distinct) return {exchange};
    std::vector<Exchange> exchanges;
    do {
        const bool keepsColours = exchange[C_SPADE] <= C_CLUB && exchange[C_CLUB] <= C_CLUB;
        if (suits == HoldWorth::Suits::Alike || keepsColours) exchanges.push_back(exchange);
    } while (std::ranges::next_permutation(exchange).found);
    return exchanges;
}

CardSets::Set Exchanged(CardSets::Set set, const Exchange& exchange) {
    constexpr CardSets::Set oneSuit = (CardSets::Set{1} << ranksInSuit) - 1;
    CardSets::Set result = set >> JOKER << JOKER;
    for (int suit = 0; suit < 4; ++suit)
        result |= (set >> ranksInSuit * suit & oneSuit) << ranksInSuit * exchange[suit];
    return result;
}

// The next higher number with as many bits, which is the set in the next place.
CardSets::Set NextSet(CardSets::Set set) {
    const CardSets::Set carried = set + (set & -set);
    return carried | (set ^ carried) >> 2 >> std::countr_zero(set);
}

}  // namespace

const CardSets& CardSets::Of(int packSize, HoldWorth::Suits suits) {
    static std::map<std::pair<int, HoldWorth::Suits>, CardSets> made;
    return made.try_emplace({packSize, suits}, packSize, suits).first->second;
}

CardSets::CardSets(int packSize, HoldWorth::Suits suits) : packSize(packSize) {
    constexpr std::uint32_t unsorted = ~0u;
    const std::vector<Exchange> exchanges = ExchangesOf(suits);
    kinds[0] = {{0, 1}};
    kindAt[0] = {0};
    for (int size = 1; size <= handSize; ++size) {
        kindAt[size].assign(choose[packSize][size], unsorted);
        Set set = (Set{1} << size) - 1;
        for (size_t place = 0; place < kindAt[size].size(); ++place, set = NextSet(set)) {
            if (kindAt[size][place] != unsorted) continue;
            int count = 0;
            for (const Exchange& exchange : exchanges) {
                std::uint32_t& kind = kindAt[size][PlaceOf(Exchanged(set, exchange))];
                count += kind == unsorted;
                kind = static_cast<std::uint32_t>(kinds[size].size());
            }
            kinds[size].push_back({set, count});
        }
    }
}

std::int64_t CardSets::PlaceOf(Set set) {
    std::int64_t place = 0;
    for (int taken = 1; set; set &= set - 1) place += choose[std::countr_zero(set)][taken++];
    return place;
}

std::array<int, handSize + 1> CardSets::CardsOf(Set set) {
    std::array<int, handSize + 1> cards{};
    for (int taken = 0; set; set &= set - 1) cards[taken++] = std::countr_zero(set);
    return cards;
}

}  // namespace casino::poker
