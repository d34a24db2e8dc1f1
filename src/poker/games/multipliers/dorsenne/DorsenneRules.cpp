#include "poker/games/multipliers/dorsenne/DorsenneRules.h"

#include <algorithm>

#include "poker/cards/EvaluationCode.h"

namespace casino::poker::dorsenne {

Additions ForLowPair(bool areDeucesWild) { return areDeucesWild ? Additions{1, 0, 0} : Additions{1, 1, 0}; }

Additions ForResult(HandResultType result, bool areDeucesWild) {
    using enum HandResultType;
    switch (result) {
        case Nothing:
            return {};
        case JacksOrBetter:
        case TwoPair:
            return areDeucesWild ? Additions{1, 0, 0} : Additions{1, 1, 1};
        case ThreeOfAKind:
            return areDeucesWild ? Additions{1, 1, 1} : Additions{2, 1, 1};
        case Straight:
        case Flush:
            return areDeucesWild ? Additions{1, 1, 1} : Additions{2, 2, 2};
        default:
            return areDeucesWild ? Additions{2, 2, 2} : Additions{3, 3, 3};
    }
}

Additions ForDeal(HandResultType result, std::span<const int> cards, bool areDeucesWild) {
    if (result != HandResultType::Nothing) return ForResult(result, areDeucesWild);

    std::array<int, ranksInSuit> ofRank{};
    for (const int card : cards) ++ofRank[card % ranksInSuit];
    const auto hasFrom = [&](int rank, int count) {
        return std::ranges::max(std::span(ofRank).subspan(rank)) >= count;
    };
    if (std::ranges::count(ofRank, 2) == 2) return ForResult(HandResultType::TwoPair, areDeucesWild);
    // A wild deuce makes a pair with a high card only.
    if (hasFrom(C_J, areDeucesWild && ofRank[C_2] == 1 ? 1 : 2))
        return ForResult(HandResultType::JacksOrBetter, areDeucesWild);
    return hasFrom(C_6, 2) ? ForLowPair(areDeucesWild) : Additions{};
}

}  // namespace casino::poker::dorsenne
