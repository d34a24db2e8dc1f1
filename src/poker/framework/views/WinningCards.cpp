#include "poker/framework/views/WinningCards.h"

#include "poker/cards/HandAnalyzer.h"

namespace casino::poker {

namespace {

std::array<bool, 5> PairFrom(Card::Value lowest, std::span<const Card, 5> cards,
                             std::span<const bool, 5> wilds) {
    std::array<bool, 5> pair{};
    for (size_t first = 0; first < cards.size(); ++first) {
        if (wilds[first] || cards[first].Compare(lowest) < 0) continue;
        for (size_t second = 0; second < cards.size(); ++second) {
            if (second == first || !(wilds[second] || cards[second].GetValue() == cards[first].GetValue()))
                continue;
            pair[first] = pair[second] = true;
            return pair;
        }
    }
    return pair;
}

}  // namespace

std::array<bool, 5> WinningCards(std::span<const Card, 5> cards, bool areDeucesWild, HandResultType result) {
    std::array<bool, 5> wilds{};
    std::ranges::transform(cards, wilds.begin(), [areDeucesWild](const Card& card) {
        return card.GetValue() == Card::Value::Joker ||
               (areDeucesWild && card.GetValue() == Card::Value::Two);
    });
    const auto as = [&](HandResultType alike) {
        return HandAnalyzer::GetCardResultMask(cards, wilds, alike);
    };

    using enum HandResultType;
    switch (result) {
        case Nothing:
            return {};
        case QB:
            return PairFrom(Card::Value::Queen, cards, wilds);
        case KingsOrBetter:
            return PairFrom(Card::Value::King, cards, wilds);
        case AcesOrBetter:
            return PairFrom(Card::Value::Ace, cards, wilds);
        case ThreeEights:
            return as(ThreeOfAKind);
        case FourEights:
        case FourOfAKind_Natural:
        case FourOfAKind_Or_4Jacks:
            return as(FourOfAKind);
        default:
            break;
    }
    const std::array<bool, 5> mask = as(result);
    return mask == std::array<bool, 5>{} ? as(Flush) : mask;
}

}  // namespace casino::poker
